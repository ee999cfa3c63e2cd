import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationIdentifierKey} from '#/catalogue/publication-identity'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {EPublicationType} from '#/catalogue/publication-words'

/** The keys of main editions of which the device holds another reading format too; their cards name the format. */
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
