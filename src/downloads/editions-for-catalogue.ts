import type {EditionsOnDevice} from '#/catalogue/editions-on-device'
import type {WithDownloads} from '#/downloads/download.types'
import {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
} from '#/downloads/state/publication-selectors'

/** The catalogue can't import these selectors, because this folder depends on the catalogue. */
const editions: EditionsOnDevice<WithDownloads> = {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
}

export const describeEditionsOnDevice = () => editions as EditionsOnDevice
