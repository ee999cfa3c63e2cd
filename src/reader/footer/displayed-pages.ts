import {createSharingPdfUrl} from '#/articles/sharing/share-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

/** The one or two pages on screen; the first of the edition while none is known. */
export function getDisplayedPages({pages}: Pick<AManifest, 'pages'>, pageIndices: number[] = []): ManifestPage[] {
  const find = (index?: number) => (index === undefined ? undefined : pages.find(({pageNumber}) => pageNumber === index + 1))
  const first = find(pageIndices[0]) ?? pages[0]
  const second = pages.length > 1 ? find(pageIndices[1]) : undefined
  return [first, second].filter(page => page !== undefined)
}

/** Only printed pages are files that others can read. */
export function getSharedFiles(manifest: Pick<AManifest, 'publication' | 'isReplica'>, shared: ManifestPage[]) {
  if (!manifest.isReplica) return []
  const {pages} = manifest.publication(new Set(shared.map(({publicationPageId}) => publicationPageId)))
  return shared.flatMap(({publicationPageId, pageNumber, pageCategory}) => {
    const url = pages.find(page => page.publicationPageId === publicationPageId)?.pdfPath
    return url ? {url, fileName: createSharingPdfUrl(pageNumber, pageCategory)} : []
  })
}
