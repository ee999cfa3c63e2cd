import type {EditionsOnDevice} from '#/catalogue/editions-on-device'
import type {WithDownloads} from '#/downloads/download.types'
import {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
} from '#/downloads/state/publication-selectors'

/** What the catalogue, which lies below, learns of the editions on the device. */
const editions: EditionsOnDevice<WithDownloads> = {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
}

export const describeEditionsOnDevice = () => editions as EditionsOnDevice
