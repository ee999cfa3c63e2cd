import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {ContentPackages, PublicationLists, PublicationRecord} from '#/catalogue/publication-lists/publication-record'

/**
 * Replaces a publication list with the fetched one. Lists that the user no longer uses keep only their downloaded editions, so
 * that these can still be read.
 */
export function getUpdatedPublicationList(
  stored: PublicationLists,
  fetched: ContentPackages,
  downloadToken: string,
  selectedTokens: Set<string>,
  downloadedPublications: PublicationRecord[],
): PublicationLists {
  const result: PublicationLists = {}
  for (const [token, packages] of Object.entries({...stored, [downloadToken]: fetched})) {
    if (selectedTokens.has(token)) {
      result[token] = packages
    } else {
      const kept = keepDownloaded(packages, token, downloadedPublications)
      if (Object.keys(kept).length) result[token] = kept
    }
  }
  return result
}

function keepDownloaded(packages: ContentPackages, token: string, downloadedPublications: PublicationRecord[]) {
  const kept: ContentPackages = {}
  for (const {downloadToken, contentPackageId, publicationId} of downloadedPublications) {
    const contentPackage = packages[contentPackageId]
    const publication = contentPackage?.publications[publicationId]
    if (downloadToken !== token || !publication) continue
    kept[contentPackageId] ??= {...contentPackage, publications: {}}
    kept[contentPackageId].publications[publicationId] = publication
  }
  return kept
}

/**
 * Removes publications from the lists. An issue stays in its list even if all its publications are removed. Returns `lists`
 * itself if it contains none of the publications. Each list is copied only once, because thousands of publications may expire
 * together.
 */
export function withoutPublications(lists: PublicationLists, identifiers: PublicationIdentifier[]): PublicationLists {
  const remaining = {...lists}
  for (const {downloadToken, contentPackageId, publicationId} of identifiers) {
    const contentPackage = remaining[downloadToken]?.[contentPackageId]
    if (!contentPackage?.publications[publicationId]) continue
    const {[publicationId]: _, ...publications} = contentPackage.publications
    if (remaining[downloadToken] === lists[downloadToken]) remaining[downloadToken] = {...lists[downloadToken]}
    remaining[downloadToken]![contentPackageId] = {...contentPackage, publications}
  }
  return Object.keys(lists).some(token => remaining[token] !== lists[token]) ? remaining : lists
}
