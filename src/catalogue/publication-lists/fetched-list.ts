import type {PublicationListReply} from '#/backend/data-service'
import {readPublication} from '#/catalogue/publication-lists/list-schema'
import type {ContentPackageRecord, ContentPackages, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {isSafePathSegment} from '#/catalogue/safe-names'
import {FileLog} from '#/core/file-log/file-log'
import {isRecord} from '#/core/store/merge-objects'

type ReceivedPackage = Omit<ContentPackageRecord, 'contentPackageId'>

/**
 * Returns the received content packages by id. A package contains the publications that appear together. Its data are copied to
 * each of them, overriding their own values. Packages without publications are omitted. Throws if the response contains no list.
 */
export function transformBackendPublicationListToInternalPublicationsDict(
  received: PublicationListReply['contentPackages'],
  downloadToken: string,
): ContentPackages {
  // Some backends serialize an empty object as an empty array.
  const isEmptyArray = Array.isArray(received) && !received.length
  const packagesById = isEmptyArray ? {} : received
  if (!isRecord(packagesById)) throw new Error('The response contains no publication list')
  const packages = getUsableEntries(packagesById as Record<string, ReceivedPackage>)
  if (!packages.length && Object.keys(packagesById).length) throw new Error('The publication list has no valid entry')
  const packagesWithPublications = packages.filter(([, {publications}]) => isRecord(publications))
  return Object.fromEntries(
    packagesWithPublications.map(([id, contentPackage]) => [id, toContentPackageRecord(contentPackage, id, downloadToken)]),
  )
}

/** Omits entries without content, and those whose id can't be used in a file path. */
function getUsableEntries<Entry>(entries: Record<string, Entry>) {
  return Object.entries(entries).filter(([id, entry]) => {
    const isUsable = isSafePathSegment(id) && isRecord(entry)
    if (!isUsable)
      FileLog.warning('Publication list: ignored an entry without content or with an id that is not allowed in a file path', {id})
    return isUsable
  })
}

function toContentPackageRecord(
  contentPackage: ReceivedPackage,
  contentPackageId: string,
  downloadToken: string,
): ContentPackageRecord {
  const packageFields = {
    contentPackageExpirationDate: contentPackage.contentPackageExpirationDate,
    contentPackagePublishTime: contentPackage.contentPackagePublishTime,
    contentPackagePublicationDate: contentPackage.contentPackagePublicationDate,
    version: contentPackage.version,
    publishStatus: contentPackage.publishStatus,
    downloadToken,
    publicationTitleId: contentPackage.publicationTitleId,
    publicationTitlePosition: contentPackage.publicationTitlePosition,
  }
  const publications: Record<string, PublicationRecord> = {}
  for (const [publicationId, publication] of getUsableEntries(contentPackage.publications)) {
    publications[publicationId] = {
      // Never undefined, because `getUsableEntries()` returns only objects.
      ...readPublication(publication)!,
      ...packageFields,
      publicationId,
      contentPackageId,
      canBeShownOnKiosque: true,
    }
  }
  return {...contentPackage, publications, contentPackageId}
}
