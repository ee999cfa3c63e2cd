import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createExtensionPoint} from '#/core/extension-points'

/** What the catalogue needs to know about downloads. It can't import them, because they depend on the catalogue. */
export interface EditionsOnDevice<State = object> {
  /** All editions with a download state, complete or not. */
  selectDownloadPublicationIdentifiers: (state: State) => PublicationIdentifier[]
  selectFullyDownloadedPublicationIdentifiers: (state: State) => PublicationIdentifier[]
}

const NONE: PublicationIdentifier[] = []

const nothingOnDevice: EditionsOnDevice = {
  selectDownloadPublicationIdentifiers: () => NONE,
  selectFullyDownloadedPublicationIdentifiers: () => NONE,
}

export const editionsOnDevice = createExtensionPoint('editionsOnDevice', () => nothingOnDevice)
