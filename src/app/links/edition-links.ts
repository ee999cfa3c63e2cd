import {getArchiveTabs, selectPublicationsByArchiveType} from '#/catalogue/publication-lists/archive-selectors'
import {selectPublicationById} from '#/catalogue/publication-lists/list-lookups'
import {type CatalogueState, selectMainPublication} from '#/catalogue/publication-lists/list-selectors'
import type {ArchiveTabConfig} from '#/core/config/groups/archive'
import {getUrlDetails} from '#/core/navigation/link-parts'
import {t} from '#/i18n/translate'

/** "openPublication/tab?publication_id=…": both parts may be missing. */
export function readEditionLink(link: string) {
  const {path, params} = getUrlDetails(link)
  return {publicationId: params.get('publication_id') || undefined, product: getProductFromDeeplinkPath(path)}
}

/** The name of an archive tab; one that can't be decoded stays as it is, and then no tab bears it. */
function getProductFromDeeplinkPath(path = '') {
  const segment = path.split('/')[1]
  try {
    return segment ? decodeURIComponent(segment) : undefined
  } catch {
    return segment
  }
}

const getShownName = ({type, publicationTitlePosition}: ArchiveTabConfig) =>
  publicationTitlePosition?.name ?? t(`archive.categories.${type.toLowerCase()}`)

export const getArchiveTabConfigForProduct = (product: string) => getArchiveTabs().find(tab => getShownName(tab) === product)

/** The edition that a link means, in the lists as they are now. */
export function findLinkedEdition(state: CatalogueState, publicationId?: string, tab?: ArchiveTabConfig) {
  if (publicationId) return selectPublicationById(state, publicationId)
  return tab ? selectPublicationsByArchiveType(state, tab)[0] : selectMainPublication(state)
}
