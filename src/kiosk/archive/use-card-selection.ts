import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import {isSelected, togglePublicationSelected, useArchiveStore} from './archive-store'

/** What a card of the archive takes for the removal of editions; only the card that was toggled draws again. */
export const useCardSelection = (publication?: PublicationIdentifier) => ({
  selectMode: useArchiveStore(({deleteMode}) => deleteMode),
  selected: useArchiveStore(({selectedPubIds}) => !!publication && isSelected(selectedPubIds, publication)),
  onSelected: togglePublicationSelected,
})
