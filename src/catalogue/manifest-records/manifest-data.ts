import {isCoordinates, isMetaData, isNGReader} from '#/catalogue/manifest/asset-kinds'
import type {ManifestContent, RawManifest} from '#/catalogue/manifest/manifest.types'
import {potentialImplicitTimeZoneDateStringToDate} from '#/i18n/dates'

// The functions of this folder use plain manifest records. The rest of the app uses the classes in `catalogue/manifest/`.

/** A manifest file with the ids of the assets that belong to the whole edition. */
export interface ManifestData extends RawManifest {
  readerVersion?: string
  coordinatesId?: string
  metadataId?: string
  downloadToken?: string
}

/** Adds fields to `file` itself, not to a copy. A date without a time zone is read as UTC. Throws if the date is invalid. */
export function createManifest(file: RawManifest): ManifestData {
  const assets = file.publicationAssets ?? []
  return Object.assign(file, {
    publicationDate: potentialImplicitTimeZoneDateStringToDate(file.publicationDate).toISOString(),
    // The reader engine is an asset too. Its id is its version.
    readerVersion: assets.find(isNGReader)?.id,
    coordinatesId: assets.find(isCoordinates)?.id,
    metadataId: assets.find(isMetaData)?.id,
  })
}

export const getPublicationIdentifier = ({publicationId, contentPackageId, downloadToken}: ManifestData) => ({
  publicationId,
  contentPackageId,
  downloadToken,
})

export const getManifestContents = ({pages = []}: ManifestData): ManifestContent[] => pages.flatMap(page => page.content ?? [])

export const getReplicaPage = (manifest: ManifestData | undefined, publicationPageId: number) =>
  manifest?.pages?.find(page => page.publicationPageId === publicationPageId)

export const getPageContainingContent = ({pages}: ManifestData, contentId: number) =>
  pages?.find(({content}) => content?.some(entry => entry.contentId === contentId))

export const isPageNumberInManifest = ({pages = []}: ManifestData, pageNumber: number) =>
  pages.some(page => page.pageNumber === pageNumber)

export const getActivePageFromArray = <Page>(pages: readonly Page[]) => pages.at(-1)
