import {EPublicationType} from '#/catalogue/publication-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationIdentifierKey} from '#/catalogue/publication-identity'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'

/** Returns the keys of main editions that are on the device in several reading formats. Their cards show the format. */
export function getPublicationsDownloadedInMultipleFormats(
  downloaded: PublicationIdentifier[],
  publications: PublicationRecord[],
): Set<string> {
  const downloadedKeys = new Set(downloaded.map(getPublicationIdentifierKey))
  const keysByIssue = new Map<string, Set<string>>()
  for (const publication of publications) {
    const key = getPublicationIdentifierKey(publication)
    if (publication.publicationType !== EPublicationType.MAIN || !downloadedKeys.has(key)) continue
    const issueKey = `${publication.downloadToken}_${publication.contentPackageId}`
    keysByIssue.set(issueKey, (keysByIssue.get(issueKey) ?? new Set()).add(key))
  }
  return new Set([...keysByIssue.values()].flatMap(keys => (keys.size > 1 ? [...keys] : [])))
}
