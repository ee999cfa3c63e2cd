import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import {isSelected, togglePublicationSelected, useArchiveStore} from './archive-store'

/** Returns the props that a card needs in the delete mode. When a card is toggled, only this card re-renders. */
export const useCardSelection = (publication?: PublicationIdentifier) => ({
  selectMode: useArchiveStore(({deleteMode}) => deleteMode),
  selected: useArchiveStore(({selectedPubIds}) => !!publication && isSelected(selectedPubIds, publication)),
  onSelected: togglePublicationSelected,
})
