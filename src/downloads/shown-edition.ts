import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createExtensionPoint} from '#/core/extension-points'
import {getReadyContainer} from '#/core/navigation/container'
import {getCurrentRoute} from '#/core/navigation/current-route'
import {getScreen} from '#/core/navigation/get-screen'

/** The id of the edition that the reader displays. */
export const getShownPublicationId = createExtensionPoint('getShownPublicationId', (): string | undefined => undefined)

const getShownContent = () => getScreen(getCurrentRoute()?.name ?? '')?.shows

export const selectIsAnyPubOpen = () => getShownContent() === 'edition'

/** Whether an article of the edition is displayed. */
export function isArticleOpen({publicationId}: PublicationIdentifier) {
  if (getShownContent() !== 'article') return false
  const {publicationIdentifier} = (getCurrentRoute()?.params ?? {}) as {publicationIdentifier?: PublicationIdentifier}
  return publicationIdentifier?.publicationId === publicationId
}

/** Whether the pages of the edition are displayed. */
export const isEditionOpen = ({publicationId}: Pick<PublicationIdentifier, 'publicationId'>) =>
  getShownContent() === 'edition' && getShownPublicationId() === publicationId

/** Whether the edition or one of its articles is displayed. */
export const selectIsPubOpen = (id: PublicationIdentifier) => isArticleOpen(id) || isEditionOpen(id)

const getIdOf = (params?: {publicationIdentifier?: PublicationIdentifier; id?: PublicationIdentifier}) =>
  (params?.publicationIdentifier ?? params?.id)?.publicationId

/** The ids of the editions in all open screens, including screens that are covered by others. */
export const getOpenPublicationIds = () =>
  (getReadyContainer()?.getRootState()?.routes ?? [])
    .filter(({name}) => getScreen(name)?.shows)
    .flatMap(({params}) => getIdOf(params) ?? [])

/** Whether other screens cover the edition or one of its articles, so that the user can return to it. */
export const isPubCovered = (id: PublicationIdentifier) =>
  !selectIsPubOpen(id) && getOpenPublicationIds().includes(id.publicationId)

/** Whether the edition is displayed or covered by another screen. Such editions must not be removed. */
export const isPubInUse = (id: PublicationIdentifier) => selectIsPubOpen(id) || isPubCovered(id)
