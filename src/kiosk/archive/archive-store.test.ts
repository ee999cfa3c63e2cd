import {beforeEach, expect, test} from 'vitest'

import {
  archiveStore,
  setCurrentActiveTabIndex,
  setDeleteMode,
  setSelectedPubIds,
  togglePublicationSelected,
} from './archive-store'

const id = (publicationId: string) => ({downloadToken: 'TOKEN', contentPackageId: '1', publicationId})
const selection = () => archiveStore.getState().selectedPubIds

beforeEach(() => setSelectedPubIds([id('1'), id('2'), id('1')]))

test('identifies selected editions only by their ids', () => {
  togglePublicationSelected({...id('1'), publicationName: 'The Quillet'} as ReturnType<typeof id>)
  expect(selection()).toEqual([id('2')])
  togglePublicationSelected({...id('3'), publicationName: 'The Quillet'} as ReturnType<typeof id>)
  expect(selection()).toEqual([id('2'), id('3')])
})

test('clears the selection of editions when the tab or the delete mode changes', () => {
  setDeleteMode(true)
  expect(selection()).toEqual([])
  setSelectedPubIds([id('1')])
  setDeleteMode(true)
  expect(selection()).toEqual([])
  setSelectedPubIds([id('1')])
  setCurrentActiveTabIndex(archiveStore.getState().currentActiveTabIndex)
  expect(archiveStore.getState()).toMatchObject({selectedPubIds: [], deleteMode: true})
})
