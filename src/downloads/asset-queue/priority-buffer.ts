import {isSamePublication, type PublicationIdentifier} from '#/catalogue/publication-identity'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'

export interface AssetQueueItem {
  file: ADownloadableFile
  pubIdentifier: PublicationIdentifier
  /** Only set for files that were queued for a single page. */
  publicationPageId?: number
}

let queuedItems: AssetQueueItem[] = []

/** The queued files of all editions, in the order in which they were added. */
export const PriorityBuffer = {
  put: (item: AssetQueueItem) => void queuedItems.push(item),
  take: () => queuedItems.shift(),
  isEmpty: () => queuedItems.length === 0,
  flush: () => queuedItems.splice(0),
  removeItemsBelongingToPublication(id: PublicationIdentifier) {
    queuedItems = queuedItems.filter(item => !isSamePublication(item.pubIdentifier, id))
  },
}
