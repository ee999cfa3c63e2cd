import {EPublicationType} from '#/catalogue/publication-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationIdentifierKey} from '#/catalogue/publication-identity'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'

/** Returns the keys of main editions that are on the device in several reading formats. Their cards show the format. */
export function getPublicationsDownloadedInMultipleFormats(
  downloaded: PublicationIdentifier[],
  publications: PublicationRecord[],
): Set<string> {
  const onDevice = new Set(downloaded.map(getPublicationIdentifierKey))
  const issues = new Map<string, Set<string>>()
  for (const publication of publications) {
    const key = getPublicationIdentifierKey(publication)
    if (publication.publicationType !== EPublicationType.MAIN || !onDevice.has(key)) continue
    const issue = `${publication.downloadToken}_${publication.contentPackageId}`
    issues.set(issue, (issues.get(issue) ?? new Set()).add(key))
  }
  return new Set([...issues.values()].flatMap(keys => (keys.size > 1 ? [...keys] : [])))
}
