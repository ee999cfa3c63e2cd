import {isSamePublication, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import type {AcceptedPubQueueRequest} from '#/downloads/download.types'

let queue: AcceptedPubQueueRequest[] = []
let initialState = true

/** The requests that wait for the running download, oldest first. The channel of the queue uses this as its buffer. */
export const Buffer = {
  put(request: AcceptedPubQueueRequest) {
    if (Buffer.contains(request.id)) {
      FileLog.log(`PubQueue Buffer: Trying to add ${JSON.stringify(request.id)} to queue that was already added.`)
    } else {
      queue.push(request)
    }
  },
  take: () => queue.shift(),
  isEmpty: () => queue.length === 0,
  /** The request that is being handled. It is no longer in the queue. */
  running: undefined as AcceptedPubQueueRequest | undefined,
  flush: () => queue.splice(0),
  contains: (id: PublicationIdentifier) => queue.some(request => isSamePublication(request.id, id)),
  removePublicationFromQueue(id: PublicationIdentifier) {
    FileLog.log('removePublicationFromQueue', {...id})
    queue = queue.filter(request => !isSamePublication(request.id, id))
  },
  getQueue: (): readonly AcceptedPubQueueRequest[] => queue,
  getSerializedQueueContents: () => queue.map(request => JSON.stringify(request.id)).join(', '),
  /** Whether no request has been accepted since the app was started. */
  isInitialState: () => initialState,
  removeInitialState: () => (initialState = false),
}
