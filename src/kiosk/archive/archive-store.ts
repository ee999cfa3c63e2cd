import {useStore} from 'zustand'
import {useShallow} from 'zustand/react/shallow'
import {createStore} from 'zustand/vanilla'

import {isSamePublication, type PublicationIdentifier, toPublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'

interface ArchiveState {
  /** If true, a press on a card selects the edition for deletion instead of opening it. */
  deleteMode: boolean
  selectedPubIds: PublicationIdentifier[]
  /** Index of the selected tab. It stays selected when the user leaves the archive and returns. */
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
      ? selectedPubIds.filter(selectedId => !isSamePublication(selectedId, id))
      : [...selectedPubIds, id],
  }))
}

export const setCurrentActiveTabIndex = (currentActiveTabIndex: number) =>
  archiveStore.setState({currentActiveTabIndex, selectedPubIds: []})

/** Subscribes a component to the archive state. It re-renders only when a selected value changes. */
export const useArchiveStore = <Picked>(select: (state: ArchiveState) => Picked) => useStore(archiveStore, useShallow(select))
