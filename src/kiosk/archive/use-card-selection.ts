import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import {isSelected, togglePublicationSelected, useArchiveStore} from './archive-store'

/** The props that a card needs for the delete mode. Only the toggled card re-renders. */
export const useCardSelection = (publication?: PublicationIdentifier) => ({
  selectMode: useArchiveStore(({deleteMode}) => deleteMode),
  selected: useArchiveStore(({selectedPubIds}) => !!publication && isSelected(selectedPubIds, publication)),
  onSelected: togglePublicationSelected,
})
