import type {PublicationListReply} from '#/backend/data-service'
import type {ContentPackageRecord, ContentPackages, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {readPublication} from '#/catalogue/publication-lists/usable-records'
import {isSafePathSegment} from '#/catalogue/safe-names'
import {FileLog} from '#/core/file-log/file-log'
import {isRecord} from '#/core/store/lay-over'

type ReceivedPackage = Omit<ContentPackageRecord, 'contentPackageId'>

/**
 * Each publication carries the facts of its issue, which win over its own. Issues without publications are left out. Fails
 * for a reply that holds no list.
 */
export function transformBackendPublicationListToInternalPublicationsDict(
  received: PublicationListReply['contentPackages'],
  downloadToken: string,
): ContentPackages {
  // Some languages write an empty record as a list.
  const issues = Array.isArray(received) && !received.length ? {} : received
  if (!isRecord(issues)) throw new Error('The reply holds no publication list')
  const packages = listUsable(issues as Record<string, ReceivedPackage>)
  if (!packages.length && Object.keys(issues).length) throw new Error('The publication list has no usable entry')
  return Object.fromEntries(
    packages.flatMap(([contentPackageId, contentPackage]) =>
      isRecord(contentPackage.publications)
        ? [[contentPackageId, toRecord(contentPackage, contentPackageId, downloadToken)]]
        : [],
    ),
  )
}

/** Ids become parts of device paths: an entry whose id leads elsewhere is left out, like one that is none. */
function listUsable<Entry>(entries: Record<string, Entry>) {
  return Object.entries(entries).filter(([id, entry]) => {
    const isUsable = isSafePathSegment(id) && isRecord(entry)
    if (!isUsable) FileLog.warning('Publication list: entry left out, its id cannot name a file or it has no content', {id})
    return isUsable
  })
}

function toRecord(contentPackage: ReceivedPackage, contentPackageId: string, downloadToken: string): ContentPackageRecord {
  const facts = {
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
  for (const [publicationId, publication] of listUsable(contentPackage.publications)) {
    publications[publicationId] = {
      ...readPublication(publication)!,
      ...facts,
      publicationId,
      contentPackageId,
      canBeShownOnKiosque: true,
    }
  }
  return {...contentPackage, publications, contentPackageId}
}
