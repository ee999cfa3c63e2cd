import type {AManifest} from '#/catalogue/manifest/manifest'
import {ECardType} from '#/catalogue/manifest/manifest-enums'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {WithDownloads} from '#/downloads/download.types'
import {selectPublicationPageHTML} from '#/downloads/state/file-selectors'
import {selectIsEditionComplete, selectPageIsDownloaded} from '#/downloads/state/page-selectors'
import {finishedDownload as isStored, finishedZippableDownload as isUnpacked} from '#/downloads/state/predicates'

type Id = PublicationIdentifier

interface WithPagesBeforeOpening {
  devSettings: {numberOfPagesToDownloadBeforeOpening: number}
}

function getPagesToCheck(manifest: AManifest, requiredPageCount?: number, publicationPageId?: number) {
  if (publicationPageId === undefined) return requiredPageCount ? manifest.pages.slice(0, requiredPageCount) : manifest.pages
  const page = manifest.getPageByPublicationPageId(publicationPageId)
  if (!page) throw new Error(`Page with publicationPageId ${publicationPageId} not found in manifest`)
  return [page]
}

/** Whether the scripts that render the pages are unpacked. HTML bundles contain them, other editions need a reader engine. */
const arePageScriptsUnpacked = (id: Id, manifest: AManifest) => (state: WithDownloads) =>
  isUnpacked(
    manifest.isHtmlBundle
      ? selectPublicationPageHTML(id.publicationId, id.contentPackageId)(state)
      : state.download.nextGen[manifest.readerVersion],
  )

/**
 * Whether an edition can be opened while its other files are still being downloaded. This requires either the page with the id
 * `publicationPageId`, or the first pages (by default, all pages).
 */
export const selectPublicationIsReady =
  (id: Id, manifest: AManifest, requiredPageCount?: number, publicationPageId?: number) =>
  (state: WithDownloads): boolean => {
    // Throws if the manifest doesn't contain the requested page. The callers catch the error and alert the user.
    const pages = getPagesToCheck(manifest, requiredPageCount, publicationPageId)
    if (selectIsEditionComplete(id)(state)) return true
    const editionFileIds = [manifest.coordinatesDownloadId, manifest.metadataDownloadId].filter(Boolean)
    return (
      pages.every(page => selectPageIsDownloaded(id, page, manifest.getPageAssetsIds(page))(state)) &&
      arePageScriptsUnpacked(id, manifest)(state) &&
      editionFileIds.every(fileId => isStored(state.download.contentItems[fileId]))
    )
  }

export const selectPublicationIsReadyForReading =
  (id: Id, manifest: AManifest) => (state: WithDownloads & WithPagesBeforeOpening) =>
    selectPublicationIsReady(id, manifest, state.devSettings.numberOfPagesToDownloadBeforeOpening)(state)

/** Whether the images on a page's card are stored. */
function isCardStored(manifest: AManifest, {card, publicationPageId}: ManifestPage, {download}: WithDownloads) {
  const isImageStored = (image?: {id: number}) =>
    !image || isStored(download.contentItems[manifest.getPublicationContentItemId(image.id)])
  switch (card?.cardType) {
    case ECardType.ARTICLE:
      return isImageStored(card.content?.firstAuthorImage) && isImageStored(card.content?.mainImage)
    case ECardType.GALLERY:
    case ECardType.GALLERY_DARK:
      return isImageStored(card.content?.mainImage)
    default:
      return isStored(getCardOrPreviewRecord(manifest, publicationPageId, download))
  }
}

/** A card and a preview of the same page have the same path, so a page has only one of them. */
const getCardOrPreviewRecord = (manifest: AManifest, pageId: number, {cards, pages}: WithDownloads['download']) =>
  cards[manifest.getCardId(pageId)] ?? pages[`${manifest.publicationId}-preview-${pageId}.jpg`]

/** Whether every page can be displayed as a card. */
export const selectAllCardsDownloaded = (id: Id, manifest?: AManifest) => (state: WithDownloads) =>
  manifest !== undefined &&
  (selectIsEditionComplete(id)(state) || manifest.pages.every(page => isCardStored(manifest, page, state)))
