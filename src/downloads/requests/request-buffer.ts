import type {Buffer} from 'redux-saga'

import {isSamePublication} from '#/catalogue/publication-identity'
import type {addToPubQueue} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'

type RequestAction = ReturnType<typeof addToPubQueue>

const isRepeat = (one: PubQueueRequest, other: PubQueueRequest) =>
  isSamePublication(one.id, other.id) &&
  one.downloadType === other.downloadType &&
  one.openAfterDownloading === other.openAfterDownloading &&
  one.filters?.contentId === other.filters?.contentId &&
  one.filters?.publicationPageId === other.filters?.publicationPageId

/** Buffers new requests while one is being handled. Repeated taps on the same edition are ignored. */
export function createRequestBuffer(getCurrentRequest: () => PubQueueRequest | undefined): Buffer<RequestAction> {
  const waiting: RequestAction[] = []
  return {
    isEmpty: () => waiting.length === 0,
    put(action) {
      const known = [getCurrentRequest(), ...waiting.map(({payload}) => payload)]
      if (!known.some(request => request && isRepeat(request, action.payload))) waiting.push(action)
    },
    take: () => waiting.shift(),
    flush: () => waiting.splice(0),
  }
}
