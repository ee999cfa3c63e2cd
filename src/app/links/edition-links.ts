import {getArchiveTabs, selectPublicationsByArchiveType} from '#/catalogue/publication-lists/archive-selectors'
import {selectPublicationById} from '#/catalogue/publication-lists/list-lookups'
import {type CatalogueState, selectMainPublication} from '#/catalogue/publication-lists/list-selectors'
import type {ArchiveTabConfig} from '#/core/config/groups/archive'
import {getUrlDetails} from '#/core/navigation/link-parts'
import {t} from '#/i18n/translate'

/** Parses `openPublication/tab?publication_id=…`. Both the title of the archive tab and the id are optional. */
export function parseEditionLink(link: string) {
  const {path, params} = getUrlDetails(link)
  return {publicationId: params.get('publication_id') || undefined, tabTitle: getProductFromDeeplinkPath(path)}
}

/**
 * Returns the "product" in a path such as "/Magazines", which is the title of an archive tab. Text that can't be decoded is
 * returned unchanged, so it matches no tab.
 */
function getProductFromDeeplinkPath(path = '') {
  const segment = path.split('/')[1]
  try {
    return segment ? decodeURIComponent(segment) : undefined
  } catch {
    return segment
  }
}

const getTabTitle = ({type, publicationTitlePosition}: ArchiveTabConfig) =>
  publicationTitlePosition?.name ?? t(`archive.categories.${type.toLowerCase()}`)

export const getArchiveTabConfigForProduct = (title: string) => getArchiveTabs().find(tab => getTabTitle(tab) === title)

/**
 * Looks up the edition by its id. Without an id, returns the newest edition of the archive tab or, without a tab, of the kiosk.
 */
export function findLinkedEdition(state: CatalogueState, publicationId?: string, tab?: ArchiveTabConfig) {
  if (publicationId) return selectPublicationById(state, publicationId)
  return tab ? selectPublicationsByArchiveType(state, tab)[0] : selectMainPublication(state)
}
