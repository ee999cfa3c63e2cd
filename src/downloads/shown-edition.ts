import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getCurrentRoute} from '#/core/navigation/current-route'
import {EAppRouteName as Route} from '#/core/navigation/routes'

let shownPublicationId: () => string | undefined = () => undefined

/** The reader tells from here on which edition it shows. */
export const registerShownPublication = (reader: typeof shownPublicationId) => void (shownPublicationId = reader)

const READER_ROUTES: string[] = [Route.VIEWER, Route.SECTIONS]
const ARTICLE_ROUTES: string[] = [Route.ARTICLE_VIEWER, Route.SINGLE_ARTICLE_VIEWER]

export const selectIsAnyPubOpen = () => READER_ROUTES.includes(getCurrentRoute()?.name ?? '')

/** Whether the edition, or an article of it, is on the screen. */
export function selectIsPubOpen({publicationId}: PublicationIdentifier) {
  const {name = '', params} = getCurrentRoute() ?? {}
  if (ARTICLE_ROUTES.includes(name)) {
    const shown = (params as {publicationIdentifier?: PublicationIdentifier} | undefined)?.publicationIdentifier
    return shown?.publicationId === publicationId
  }
  return READER_ROUTES.includes(name) && shownPublicationId() === publicationId
}
