import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {readyContainer} from '#/core/navigation/container'
import {getCurrentRoute} from '#/core/navigation/current-route'
import {getScreen} from '#/core/navigation/screen-of'
import {createSeam} from '#/core/seam'

/** The edition that the reader shows. */
export const getShownPublicationId = createSeam('getShownPublicationId', (): string | undefined => undefined)

const getShown = () => getScreen(getCurrentRoute()?.name ?? '')?.shows

export const selectIsAnyPubOpen = () => getShown() === 'edition'

/** Whether an article of the edition is on the screen. */
export function isArticleOpen({publicationId}: PublicationIdentifier) {
  if (getShown() !== 'article') return false
  const {publicationIdentifier} = (getCurrentRoute()?.params ?? {}) as {publicationIdentifier?: PublicationIdentifier}
  return publicationIdentifier?.publicationId === publicationId
}

/** Whether its pages are on the screen. */
export const isEditionOpen = ({publicationId}: Pick<PublicationIdentifier, 'publicationId'>) =>
  getShown() === 'edition' && getShownPublicationId() === publicationId

/** Whether the edition, or an article of it, is on the screen. */
export const selectIsPubOpen = (id: PublicationIdentifier) => isArticleOpen(id) || isEditionOpen(id)

const getIdOf = (params?: {publicationIdentifier?: PublicationIdentifier; id?: PublicationIdentifier}) =>
  (params?.publicationIdentifier ?? params?.id)?.publicationId

/** The editions of all open screens, also of those that lie under others. */
export const getOpenPublicationIds = () =>
  (readyContainer()?.getRootState()?.routes ?? [])
    .filter(({name}) => getScreen(name)?.shows)
    .flatMap(({params}) => getIdOf(params) ?? [])

/** Whether other screens lie over the edition, or over an article of it: the reader comes back to that. */
export const isPubCovered = (id: PublicationIdentifier) =>
  !selectIsPubOpen(id) && getOpenPublicationIds().includes(id.publicationId)

/** What may not be removed from under the reader. */
export const isPubInUse = (id: PublicationIdentifier) => selectIsPubOpen(id) || isPubCovered(id)
