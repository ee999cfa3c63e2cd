import type {EditionsOnDevice} from '#/catalogue/editions-on-device'
import type {WithDownloads} from '#/downloads/download.types'
import {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
} from '#/downloads/state/publication-selectors'

/** What the catalogue needs to know about the editions on the device. It must not import the downloads. */
const editions: EditionsOnDevice<WithDownloads> = {
  selectDownloadPublicationIdentifiers,
  selectFullyDownloadedPublicationIdentifiers,
}

export const describeEditionsOnDevice = () => editions as EditionsOnDevice
