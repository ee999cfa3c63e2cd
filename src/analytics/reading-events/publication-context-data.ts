import type {PublicationAnalyticsContext, PublicationPageContext} from '#/analytics/publication-context'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'

/**
 * Identifies pages by id, by index (from 0), by page number (from 1), or by their index in the manifest's `pagesToTurn`, which
 * doesn't count the articles of HTML bundles.
 */
export type PageIdentifiers =
  {publicationPageIds: number[]} | {pageIndices: number[]} | {pageNumbers: number[]} | {pagesToTurnIndices: number[]}

/** Pages that aren't in the edition are omitted. */
export function pageIdentifiersToPublicationPageIds(pages: PageIdentifiers, manifest?: AManifest): number[] {
  if ('publicationPageIds' in pages) return pages.publicationPageIds
  if ('pagesToTurnIndices' in pages)
    return pages.pagesToTurnIndices.flatMap(index => manifest?.pagesToTurn[index]?.publicationPageId ?? [])
  const numbers = 'pageIndices' in pages ? pages.pageIndices.map(index => index + 1) : pages.pageNumbers
  return numbers.flatMap(number => manifest?.pageNumberToPublicationPageId(number) ?? [])
}

export function getPublicationContextData(
  publicationIdentifier: PublicationIdentifier,
  manifest?: AManifest,
  metadata?: AMetadata,
  pages: PublicationPageContext[] = [],
): PublicationAnalyticsContext {
  if (!manifest) return {publicationIdentifier}
  return {
    publicationIdentifier,
    bundle: {
      bundleReference: publicationIdentifier.contentPackageId,
      productName: metadata?.productName,
      bundleName: metadata?.contentPackageName,
      bundleDateTime: metadata?.bundleDateTime,
      editionName: metadata?.editionName,
      properties: {},
      publication: {
        publicationReference: publicationIdentifier.publicationId,
        publicationName: manifest.publicationName,
        type: metadata?.publicationType,
        format: manifest.format,
        publicationDateTime: toTimestamp(manifest.publicationDateTimezoneAgnostic),
        properties: {},
        pages,
        totalNbPages: manifest.totalPages,
        publicationTrackingObject: metadata?.publicationTrackingObject,
      },
    },
  }
}

const toTimestamp = (date: Date) => (Number.isNaN(date.getTime()) ? '' : date.toISOString())
