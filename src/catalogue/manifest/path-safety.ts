import {isDownloadableContentItem} from '#/catalogue/manifest/asset-kinds'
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
  for (const asset of pageAssets) yield ['pageAssets[].id', asset.id]
  for (const {contentAssets = [], contentItems = []} of content) {
    for (const asset of contentAssets) yield ['content[].contentAssets[].id', asset.id]
    for (const item of contentItems.filter(isDownloadableContentItem)) yield ['content[].contentItems[].id', item.id]
  }
}

function* listSegments(manifest: Named): Generator<[string, unknown]> {
  const {publicationId, contentPackageId, publicationAssets = [], readerVersion, coordinatesId, metadataId, pages = []} = manifest
  yield ['publicationId', publicationId]
  if (contentPackageId !== undefined) yield ['contentPackageId', contentPackageId]
  for (const asset of publicationAssets) yield ['publicationAssets[].id', asset.id]
  const named = Object.entries({readerVersion, coordinatesId, metadataId})
  yield* named.filter(([, id]) => id)
  for (const page of pages) {
    for (const [field, value] of listPageSegments(page)) yield [`pages[].${field}`, value]
  }
}

/** The ids of a manifest that can't name a file or folder; all others become parts of device paths. */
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
