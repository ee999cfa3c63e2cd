import {useStore} from 'zustand'
import {useShallow} from 'zustand/react/shallow'
import {createStore} from 'zustand/vanilla'

import {isSamePublication, type PublicationIdentifier, toPublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'

interface ArchiveState {
  /** Cards select editions for removal instead of opening them. */
  deleteMode: boolean
  selectedPubIds: PublicationIdentifier[]
  /** Outlives the archive's screen. */
  currentActiveTabIndex: number
}

export const archiveStore = createStore<ArchiveState>()(() => ({
  deleteMode: false,
  selectedPubIds: [],
  currentActiveTabIndex: config.archive.defaultTabIndex,
}))

export const isSelected = (selectedPubIds: PublicationIdentifier[], publication: PublicationIdentifier) =>
  selectedPubIds.some(id => isSamePublication(id, publication))

export const setDeleteMode = (deleteMode: boolean) => archiveStore.setState({deleteMode, selectedPubIds: []})

export const setSelectedPubIds = (selectedPubIds: PublicationIdentifier[]) => archiveStore.setState({selectedPubIds})

export function togglePublicationSelected(publication: PublicationIdentifier) {
  const id = toPublicationIdentifier(publication)
  archiveStore.setState(({selectedPubIds}) => ({
    selectedPubIds: isSelected(selectedPubIds, id)
      ? selectedPubIds.filter(other => !isSamePublication(other, id))
      : [...selectedPubIds, id],
  }))
}

export const setCurrentActiveTabIndex = (currentActiveTabIndex: number) =>
  archiveStore.setState({currentActiveTabIndex, selectedPubIds: []})

/** Draws again only when what `select` picks has another value. */
export const useArchiveStore = <Picked>(select: (state: ArchiveState) => Picked) => useStore(archiveStore, useShallow(select))
