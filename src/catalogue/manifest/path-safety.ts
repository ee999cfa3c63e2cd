import {isDownloadableContentItem, isHTMLBundle, isValidContentAsset, isValidPageAsset} from '#/catalogue/manifest/asset-kinds'
import type {ManifestAsset, ManifestPage} from '#/catalogue/manifest/manifest.types'
import {isSafePathSegment, isSafeRelativePath} from '#/catalogue/safe-names'

/** An id, or a path of an HTML bundle, that would lead out of the edition's folder. */
interface UnsafePathSegment {
  field: string
  value: unknown
}

interface Named {
  publicationId?: unknown
  contentPackageId?: string
  readerVersion?: string
  coordinatesId?: string
  metadataId?: string
  publicationAssets?: ManifestAsset[]
  pages?: ManifestPage[]
}

function* listPageSegments({publicationPageId, pageAssets = [], content = []}: ManifestPage): Generator<[string, unknown]> {
  yield ['publicationPageId', publicationPageId]
  // The page's own files go by a number, and an empty id reads 0.
  const files = pageAssets.filter(asset => isHTMLBundle(asset) || (isValidPageAsset(asset) && asset.id))
  for (const asset of files) yield ['pageAssets[].id', asset.id]
  for (const {contentAssets = [], contentItems = []} of content) {
    for (const asset of contentAssets.filter(isValidContentAsset)) yield ['content[].contentAssets[].id', asset.id]
    for (const item of contentItems.filter(isDownloadableContentItem)) yield ['content[].contentItems[].id', item.id]
  }
}

function* listSegments(manifest: Named): Generator<[string, unknown]> {
  const {publicationId, contentPackageId, publicationAssets = [], readerVersion, coordinatesId, metadataId, pages = []} = manifest
  yield ['publicationId', publicationId]
  if (contentPackageId !== undefined) yield ['contentPackageId', contentPackageId]
  // Of each type the first counts. An edition may have neither areas nor metadata.
  const [bundle] = publicationAssets.filter(isHTMLBundle)
  const files = [readerVersion, ...(bundle ? [bundle.id] : []), ...[coordinatesId, metadataId].filter(Boolean)]
  for (const id of files) yield ['publicationAssets[].id', id]
  for (const page of pages) {
    for (const [field, value] of listPageSegments(page)) yield [`pages[].${field}`, value]
  }
}

/** The ids that become parts of device paths, but can't name a file or folder. All others may be anything, say addresses. */
function findUnsafeManifestPathSegments(manifest: Named): UnsafePathSegment[] {
  const unsafe = [...listSegments(manifest)].filter(([, value]) => !isSafePathSegment(value))
  return unsafe.map(([field, value]) => ({field, value}))
}

/** Fails for a manifest with an id or path that leads out of its folders, some of which are deleted as a whole later. */
export function requireSafePathSegments(manifest: Named) {
  const astray = manifest.pages?.find(page => page.pageIndexPath && !isSafeRelativePath(page.pageIndexPath))
  const [unsafe = astray && {field: 'pages[].pageIndexPath', value: astray.pageIndexPath}] =
    findUnsafeManifestPathSegments(manifest)
  if (unsafe) throw new Error(`Manifest: ${unsafe.field} ${JSON.stringify(unsafe.value)} cannot name a file`)
}
