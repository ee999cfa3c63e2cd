import {EPublicationType} from '#/catalogue/publication-enums'
import type {ContentPackagePublicationsState} from '#/catalogue/publication-lists/publication-list-state'
import type {ContentPackageRecord, ContentPackages} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {EPublicationTitleFormat} from '#/core/config/reading-formats'

interface OldContentPackage extends Pick<
  ContentPackageRecord,
  'contentPackageExpirationDate' | 'contentPackagePublishTime' | 'version'
> {
  publicationDate: string
  status: ContentPackageRecord['publishStatus']
  thumbnailId: number | string
}

interface OldPublication {
  publicationID?: number | string
  publicationName?: string
}

/** The stored state of old releases, which had a single list instead of one for each download token. */
export interface OldPublicationState {
  contentPackages?: {list?: Record<string, OldContentPackage>}
  contentPackagePublications?: Record<string, {contentPackagePublication?: OldPublication[]}>
}

export function getContentPackagePublicationsFromOldState(oldState: OldPublicationState): ContentPackagePublicationsState {
  const packages: ContentPackages = {}
  for (const [contentPackageId, oldPackage] of Object.entries(oldState.contentPackages?.list ?? {})) {
    // Only one publication of each package is converted. The next fetched list contains all of them.
    const [firstPublication] = oldState.contentPackagePublications?.[contentPackageId]?.contentPackagePublication ?? []
    packages[contentPackageId] = convertOldPackage(contentPackageId, oldPackage, firstPublication)
  }
  return {isLoading: false, dict: {[config.region.downloadToken]: packages}}
}

/** Fields that old releases didn't store get fixed values, which the next fetched list replaces. */
function convertOldPackage(
  contentPackageId: string,
  oldPackage: OldContentPackage,
  publication?: OldPublication,
): ContentPackageRecord {
  const issueFields = {
    contentPackageId,
    contentPackageExpirationDate: oldPackage.contentPackageExpirationDate,
    contentPackagePublishTime: oldPackage.contentPackagePublishTime,
    contentPackagePublicationDate: oldPackage.publicationDate,
    publishStatus: oldPackage.status,
    version: oldPackage.version,
  }
  const record = {
    ...issueFields,
    publicationId: String(publication?.publicationID ?? contentPackageId),
    downloadToken: config.region.downloadToken,
    promoted: false,
    priority: 1,
    publicationTitleFormat: EPublicationTitleFormat.NEXTGEN,
    thumbnailPublicationPageId: oldPackage.thumbnailId,
    shelfDate: null,
    publicationType: EPublicationType.MAIN,
    publicationName: publication?.publicationName ?? 'publicationName not found',
  }
  // The key is the id of the package, not of the publication, until the next list is fetched.
  return {...issueFields, publications: {[contentPackageId]: record}}
}
