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
    const issueFormats = keysByIssue.get(issueKey) ?? new Set()
    keysByIssue.set(issueKey, issueFormats.add(key))
  }
  const multipleFormats = [...keysByIssue.values()].filter(keys => keys.size > 1)
  return new Set(multipleFormats.flatMap(keys => [...keys]))
}
