import type {PublicationListReply} from '#/backend/data-service'
import {isSafePathSegment} from '#/catalogue/safe-names'
import {FileLog} from '#/core/file-log/file-log'
import type {ContentPackageRecord, ContentPackages, PublicationRecord} from '#/catalogue/publication-lists/publication-record'

type ReceivedPackage = Omit<ContentPackageRecord, 'contentPackageId'>

/** Each publication carries the facts of its issue, which win over its own. Issues without publications are left out. */
export function transformBackendPublicationListToInternalPublicationsDict(
  received: PublicationListReply['contentPackages'],
  downloadToken: string,
): ContentPackages {
  const packages = withSafeIds(received as unknown as Record<string, ReceivedPackage>)
  return Object.fromEntries(
    packages.flatMap(([contentPackageId, contentPackage]) =>
      contentPackage.publications ? [[contentPackageId, toRecord(contentPackage, contentPackageId, downloadToken)]] : [],
    ),
  )
}

/** Ids become parts of device paths: an entry whose id leads elsewhere is left out. */
function withSafeIds<Entry>(entries: Record<string, Entry>) {
  const isSafe = ([id]: [string, Entry]) => {
    if (!isSafePathSegment(id)) FileLog.warning('Publication list: entry left out, its id cannot name a file', {id})
    return isSafePathSegment(id)
  }
  return Object.entries(entries).filter(isSafe)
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
  for (const [publicationId, publication] of withSafeIds(contentPackage.publications)) {
    publications[publicationId] = {...publication, ...facts, publicationId, contentPackageId, canBeShownOnKiosque: true}
  }
  return {...contentPackage, publications, contentPackageId}
}
