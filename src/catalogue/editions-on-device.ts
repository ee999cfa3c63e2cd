import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createSeam} from '#/core/seam'

/** What the catalogue asks of the downloads, which lie above it. */
export interface EditionsOnDevice<State = object> {
  /** Everything with a download record, complete or not. */
  selectDownloadPublicationIdentifiers: (state: State) => PublicationIdentifier[]
  selectFullyDownloadedPublicationIdentifiers: (state: State) => PublicationIdentifier[]
}

const NONE: PublicationIdentifier[] = []

const nothingOnDevice: EditionsOnDevice = {
  selectDownloadPublicationIdentifiers: () => NONE,
  selectFullyDownloadedPublicationIdentifiers: () => NONE,
}

export const editionsOnDevice = createSeam('editionsOnDevice', () => nothingOnDevice)
