import {isDownloadableContentItem, isHTMLBundle, isValidContentAsset, isValidPageAsset} from '#/catalogue/manifest/asset-kinds'
import type {ManifestAsset, ManifestPage} from '#/catalogue/manifest/manifest.types'
import {isSafePathSegment, isSafeRelativePath} from '#/catalogue/safe-names'

/** An id or path that would lead outside the edition's folder. */
interface UnsafePathSegment {
  field: string
  value: unknown
}

interface ManifestIds {
  publicationId?: unknown
  contentPackageId?: string
  readerVersion?: string
  coordinatesId?: string
  metadataId?: string
  publicationAssets?: ManifestAsset[]
  pages?: ManifestPage[]
}

/**
 * The file names of PDFs, previews and HTML pages contain the id as a number, so an empty id becomes 0 and needs no check. The
 * file names of HTML bundles contain the id as text, so it must not be empty.
 */
const hasIdInFileName = (asset: ManifestAsset) => isHTMLBundle(asset) || (isValidPageAsset(asset) && Boolean(asset.id))

/** Yields each id of a page that is part of a file path, together with the name of its field. */
function* listPageIdsInPaths({publicationPageId, pageAssets = [], content = []}: ManifestPage): Generator<[string, unknown]> {
  yield ['publicationPageId', publicationPageId]
  for (const asset of pageAssets.filter(hasIdInFileName)) yield ['pageAssets[].id', asset.id]
  for (const {contentAssets = [], contentItems = []} of content) {
    for (const asset of contentAssets.filter(isValidContentAsset)) yield ['content[].contentAssets[].id', asset.id]
    for (const item of contentItems.filter(isDownloadableContentItem)) yield ['content[].contentItems[].id', item.id]
  }
}

/** Yields each id that is part of a file path, together with the name of its field for the error message. */
function* listIdsInPaths(manifest: ManifestIds): Generator<[string, unknown]> {
  const {publicationId, contentPackageId, publicationAssets = [], readerVersion, coordinatesId, metadataId, pages = []} = manifest
  yield ['publicationId', publicationId]
  if (contentPackageId !== undefined) yield ['contentPackageId', contentPackageId]
  // Only the first bundle is used.
  const bundleIds = publicationAssets
    .filter(isHTMLBundle)
    .slice(0, 1)
    .map(({id}) => id)
  const optionalIds = [coordinatesId, metadataId].filter(Boolean)
  // The reader engine, the coordinates and the metadata are `publicationAssets` too. The engine's version is the id of its asset.
  for (const id of [readerVersion, ...bundleIds, ...optionalIds]) yield ['publicationAssets[].id', id]
  for (const page of pages) {
    for (const [field, value] of listPageIdsInPaths(page)) yield [`pages[].${field}`, value]
  }
}

/** Finds unsafe ids that are used in file paths. Other ids may contain anything, for example URLs. */
function findUnsafeManifestPathSegments(manifest: ManifestIds): UnsafePathSegment[] {
  const unsafe = [...listIdsInPaths(manifest)].filter(([, value]) => !isSafePathSegment(value))
  return unsafe.map(([field, value]) => ({field, value}))
}

/** Throws if an id or path leads outside the edition's folder. Otherwise, deleting the edition could delete other files. */
export function requireSafePathSegments(manifest: ManifestIds) {
  const unsafePage = manifest.pages?.find(page => page.pageIndexPath && !isSafeRelativePath(page.pageIndexPath))
  const unsafePath = unsafePage && {field: 'pages[].pageIndexPath', value: unsafePage.pageIndexPath}
  const [unsafeId] = findUnsafeManifestPathSegments(manifest)
  const unsafe = unsafeId ?? unsafePath
  if (unsafe) throw new Error(`Manifest: ${unsafe.field} ${JSON.stringify(unsafe.value)} is not allowed in a file path`)
}
