import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getCurrentRoute} from '#/core/navigation/current-route'
import {getScreen} from '#/core/navigation/screen-of'

let shownPublicationId: () => string | undefined = () => undefined

/** The reader tells from here on which edition it shows. */
export const registerShownPublication = (reader: typeof shownPublicationId) => void (shownPublicationId = reader)

const getShown = () => getScreen(getCurrentRoute()?.name ?? '')?.shows

export const selectIsAnyPubOpen = () => getShown() === 'edition'

/** Whether the edition, or an article of it, is on the screen. */
export function selectIsPubOpen({publicationId}: PublicationIdentifier) {
  if (getShown() === 'article') {
    const {publicationIdentifier} = (getCurrentRoute()?.params ?? {}) as {publicationIdentifier?: PublicationIdentifier}
    return publicationIdentifier?.publicationId === publicationId
  }
  return getShown() === 'edition' && shownPublicationId() === publicationId
}
