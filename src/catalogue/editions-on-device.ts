import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createExtensionPoint} from '#/core/extension-points'

/**
 * Selectors of the download state that the catalogue uses. It can't import them, because the downloads folder depends on the
 * catalogue.
 */
export interface EditionsOnDevice<State = object> {
  /** All editions with a download record, including incomplete ones. */
  selectDownloadPublicationIdentifiers: (state: State) => PublicationIdentifier[]
  selectFullyDownloadedPublicationIdentifiers: (state: State) => PublicationIdentifier[]
}

const NONE: PublicationIdentifier[] = []

const nothingOnDevice: EditionsOnDevice = {
  selectDownloadPublicationIdentifiers: () => NONE,
  selectFullyDownloadedPublicationIdentifiers: () => NONE,
}

export const editionsOnDevice = createExtensionPoint('editionsOnDevice', () => nothingOnDevice)
