import {isSamePublication, type PublicationIdentifier} from '#/catalogue/publication-identity'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'

export interface AssetQueueItem {
  file: ADownloadableFile
  pubIdentifier: PublicationIdentifier
  /** Only in lists that were queued for a single page. */
  publicationPageId?: number
}

let waiting: AssetQueueItem[] = []

/** The files of all editions that no worker has taken yet, in the order in which they were queued. */
export const PriorityBuffer = {
  put: (item: AssetQueueItem) => void waiting.push(item),
  take: () => waiting.shift(),
  isEmpty: () => waiting.length === 0,
  flush: () => waiting.splice(0),
  removeItemsBelongingToPublication(id: PublicationIdentifier) {
    waiting = waiting.filter(item => !isSamePublication(item.pubIdentifier, id))
  },
}
