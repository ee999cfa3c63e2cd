import type {EditionsOnDevice} from '#/catalogue/editions-on-device'
import {downloadPublicationThumb} from '#/downloads/covers/covers'
import type {WithDownloads} from '#/downloads/download.types'
import {archivePublicationsWithIds, removePublications} from '#/downloads/lifecycle/archive'
import {isArticleOpen, isPubCovered, selectIsPubOpen} from '#/downloads/shown-edition'
import {selectThumbDownloadState} from '#/downloads/state/file-selectors'
import {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
  selectIsDownloaded,
  selectIsDownloading,
} from '#/downloads/state/publication-selectors'

/** What the catalogue, which lies below, learns of the editions on the device. */
const editions: EditionsOnDevice<WithDownloads> = {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
  selectIsKept: id => state =>
    selectIsDownloaded(id)(state) || selectIsDownloading(id)(state) || isArticleOpen(id) || isPubCovered(id),
  selectIsPubOpen,
  isCoverDownloaded:
    ({thumbnailPublicationPageId}) =>
    state =>
      Boolean(selectThumbDownloadState(thumbnailPublicationPageId)(state)?.isDownloaded),
  downloadPublicationThumb,
  archivePublicationsWithIds,
  removePublications,
}

export const describeEditionsOnDevice = () => editions as EditionsOnDevice
