import {createSharingPdfUrl} from '#/articles/sharing/share-pages'
import {isPdf} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

/** Returns the one or two pages on screen, or the first page if the indices are unknown. */
export function getDisplayedPages(
  {pagesToTurn}: Pick<AManifest, 'pagesToTurn'>,
  [leftIndex = 0, rightIndex = -1]: number[] = [],
) {
  return [pagesToTurn[leftIndex] ?? pagesToTurn[0], pagesToTurn[rightIndex]].filter(page => page !== undefined)
}

/** Returns the PDF files of the pages. Only printed pages have any. */
export function getSharedFiles(manifest: Pick<AManifest, 'publication' | 'isReplica'>, sharedPages: ManifestPage[]) {
  if (!manifest.isReplica) return []
  // `publication()` returns the file paths of the given pages.
  const {pages} = manifest.publication(new Set(sharedPages.map(({publicationPageId}) => publicationPageId)))
  return sharedPages.flatMap(({publicationPageId, pageNumber, pageCategory, pageAssets}) => {
    // Without this check, the other page on screen couldn't be shared either.
    if (pageAssets && !pageAssets.some(isPdf)) return []
    const url = pages.find(page => page.publicationPageId === publicationPageId)?.pdfPath
    // Despite its name, `createSharingPdfUrl` returns a file name.
    return url ? {url, fileName: createSharingPdfUrl(pageNumber, pageCategory)} : []
  })
}
