import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PromotedContentInsertion} from '#/catalogue/manifest/manifest.types'
import type {AMetadata} from '#/catalogue/metadata'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {sanitizeObject} from '#/core/logging/error-entry'
import {AdvertisementsLogger} from '#/core/logging/typed-loggers'
import type {WithDownloads} from '#/downloads/download.types'
import {selectCardDownload, selectPageDownloadState} from '#/downloads/state/file-selectors'
import {finishedDownload, progressIsComplete} from '#/downloads/state/predicates'
import {selectDownloadPublication} from '#/downloads/state/publication-selectors'

import type {Interstitial} from './interstitial.types'

export type PreviewMap = Record<string, true>

interface Edition {
  metadata?: Pick<AMetadata, 'promotedContentInsertions'>
  manifest?: AManifest
  isPreviewDownloaded: PreviewMap
}

/**
 * Returns an interstitial for each promoted page: a page of the edition whose preview is displayed a second time between other
 * pages.
 */
export function buildPageThumbnailInterstitials({metadata, manifest, isPreviewDownloaded: downloadedPreviews}: Edition) {
  if (!manifest) return []
  return (metadata?.promotedContentInsertions ?? []).flatMap((insertion, insertionIndex) => {
    const {publicationPageId, insertAfterPageNumber} = insertion
    const skipReason = getSkipReason(manifest, insertion, downloadedPreviews)
    if (skipReason) {
      const {publicationId} = manifest
      const debugInfo = sanitizeObject({publicationId, insertionIndex, publicationPageId, insertAfterPageNumber})
      const message = `Skipping pageThumbnail insertion ${skipReason}`
      const severity = skipReason === NOT_DOWNLOADED ? 'debug' : 'warn'
      AdvertisementsLogger[severity]({action: 'UNEXPECTED_ERROR', message, debugInfo})
      return []
    }
    const thumbnail: Interstitial & PromotedContentInsertion & {previewPath: string} = {
      id: `page-thumbnail-${publicationPageId}-after-${insertAfterPageNumber}`,
      kind: 'pageThumbnail',
      publicationPageId,
      insertAfterPageNumber,
      positionIndex: insertAfterPageNumber,
      previewPath: manifest.getPreviewPath(publicationPageId),
    }
    return [thumbnail]
  })
}

const NOT_DOWNLOADED = 'because the preview is not downloaded'

function getSkipReason(
  manifest: AManifest,
  {publicationPageId, insertAfterPageNumber: precedingPageNumber}: PromotedContentInsertion,
  downloadedPreviews: PreviewMap,
) {
  if (!Number.isInteger(precedingPageNumber) || precedingPageNumber <= 0) return 'with invalid insertAfterPageNumber'
  if (!manifest.getPageByPublicationPageId(publicationPageId)) return 'because the referenced publication page is missing'
  if (!manifest.getPageByPageNumber(precedingPageNumber)) return 'because the target page number is not in the publication'
  return downloadedPreviews[publicationPageId] ? undefined : NOT_DOWNLOADED
}

interface Downloads {
  state: WithDownloads
  manifest?: AManifest
  publicationIdentifier: PublicationIdentifier
}

/** Returns an object whose keys are the ids of the pages whose preview images are on the device. */
export function getPreviewDownloadedByPageId({state, manifest, publicationIdentifier}: Downloads): PreviewMap {
  // The metadata file lists the promoted pages. Without it, there are none whose preview could be displayed.
  if (!manifest?.metadataFilePath) return {}
  const download = selectDownloadPublication(publicationIdentifier)(state)
  const isOnlyOneArticleDownloaded = download?.isSingleArticleOpen
  const isEditionComplete = !isOnlyOneArticleDownloaded && progressIsComplete(download)
  // The card of a page is only downloaded if the page has no preview. It is then stored under the preview's path.
  const isPreviewStored = ({publicationPageId: id}: {publicationPageId: number}) =>
    isEditionComplete ||
    finishedDownload(selectPageDownloadState(manifest.getPreviewId(id))(state)) ||
    finishedDownload(selectCardDownload(manifest.getCardId(id))(state))
  return Object.fromEntries(manifest.pages.filter(isPreviewStored).map(({publicationPageId}) => [publicationPageId, true]))
}
