import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {ContentPackages, PublicationLists, PublicationRecord} from '#/catalogue/publication-lists/publication-record'

/**
 * Replaces a publication list with the fetched one. Lists that the user no longer uses (their token isn't in `selectedTokens`)
 * keep only their downloaded editions, so that these can still be read.
 */
export function getUpdatedPublicationList(
  storedLists: PublicationLists,
  fetchedList: ContentPackages,
  downloadToken: string,
  selectedTokens: Set<string>,
  downloadedPublications: PublicationRecord[],
): PublicationLists {
  const result: PublicationLists = {}
  for (const [token, packages] of Object.entries({...storedLists, [downloadToken]: fetchedList})) {
    if (selectedTokens.has(token)) {
      result[token] = packages
    } else {
      const downloadedPackages = getDownloadedPackages(packages, token, downloadedPublications)
      if (Object.keys(downloadedPackages).length) result[token] = downloadedPackages
    }
  }
  return result
}

function getDownloadedPackages(packages: ContentPackages, token: string, downloadedPublications: PublicationRecord[]) {
  const downloadedPackages: ContentPackages = {}
  for (const {downloadToken, contentPackageId, publicationId} of downloadedPublications) {
    const contentPackage = packages[contentPackageId]
    const publication = contentPackage?.publications[publicationId]
    if (downloadToken !== token || !publication) continue
    downloadedPackages[contentPackageId] ??= {...contentPackage, publications: {}}
    downloadedPackages[contentPackageId].publications[publicationId] = publication
  }
  return downloadedPackages
}

/**
 * Removes publications from the lists. An issue stays in its list even if all its publications are removed. Returns `lists`
 * itself if it contains none of the publications. Each list is copied only once, because thousands of publications may expire
 * together.
 */
export function omitPublications(lists: PublicationLists, identifiers: PublicationIdentifier[]): PublicationLists {
  const updatedLists = {...lists}
  for (const {downloadToken, contentPackageId, publicationId} of identifiers) {
    const contentPackage = updatedLists[downloadToken]?.[contentPackageId]
    if (!contentPackage?.publications[publicationId]) continue
    const {[publicationId]: _, ...publications} = contentPackage.publications
    const isCopied = updatedLists[downloadToken] !== lists[downloadToken]
    if (!isCopied) updatedLists[downloadToken] = {...lists[downloadToken]}
    updatedLists[downloadToken]![contentPackageId] = {...contentPackage, publications}
  }
  const hasChanged = Object.keys(lists).some(token => updatedLists[token] !== lists[token])
  return hasChanged ? updatedLists : lists
}
