import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {createSeam} from '#/core/seam'

/** What the catalogue asks of the downloads, which lie above it. */
export interface EditionsOnDevice<State = object> {
  /** Everything with a download record, complete or not. */
  selectDownloadPublicationIdentifiers: (state: State) => PublicationIdentifier[]
  selectFullyDownloadedPublicationIdentifiers: (state: State) => PublicationIdentifier[]
  /** It is complete or on its way, or the reader has an article of it before him, or comes back to it. */
  selectIsKept: (identifier: PublicationIdentifier) => (state: State) => boolean
  /** Whether the reader shows this edition now. */
  selectIsPubOpen: (identifier: PublicationIdentifier) => boolean
  isCoverDownloaded: (publication: PublicationRecord) => (state: State) => boolean
  /** These three are flows or plain asynchronous functions, and never fail. */
  downloadPublicationThumb: (publication: PublicationRecord) => unknown
  archivePublicationsWithIds: (identifiers: PublicationIdentifier[]) => unknown
  removePublications: (identifiers: PublicationIdentifier[]) => unknown
}

const NONE: PublicationIdentifier[] = []

const nothingOnDevice: EditionsOnDevice = {
  selectDownloadPublicationIdentifiers: () => NONE,
  selectFullyDownloadedPublicationIdentifiers: () => NONE,
  selectIsKept: () => () => false,
  selectIsPubOpen: () => false,
  isCoverDownloaded: () => () => true,
  downloadPublicationThumb: () => undefined,
  archivePublicationsWithIds: () => undefined,
  removePublications: () => undefined,
}

export const editionsOnDevice = createSeam('editionsOnDevice', () => nothingOnDevice)
