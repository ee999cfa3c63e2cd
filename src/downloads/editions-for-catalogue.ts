import type {EditionsOnDevice} from '#/catalogue/editions-on-device'
import type {WithDownloads} from '#/downloads/download.types'
import {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
} from '#/downloads/state/publication-selectors'

/** Selectors for the catalogue, which can't import them: this folder depends on the catalogue. */
const editions: EditionsOnDevice<WithDownloads> = {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
}

export const describeEditionsOnDevice = () => editions as EditionsOnDevice
