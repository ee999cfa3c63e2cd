import {getCookies} from '#/backend/downloads/download-session'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {files} from '#/platform/files'
import type {Transfer} from '#/platform/files.types'

interface RunningTransfer {
  transfer: Transfer
  publicationId: string
}

/** Running transfers that are cancelled together with the download of their edition. */
let cancelable: RunningTransfer[] = []

/** Received bytes by edition, to distinguish a slow download from a stalled one. */
const received = new Map<string, number>()
export const getReceivedBytes = (publicationId: string) => received.get(publicationId) ?? 0

/** Fetches a file to `resultingPath`. Returns undefined if the transfer was cancelled. */
export async function transferToDevice(file: ADownloadableFile, mayBeCancelled: boolean) {
  const {publicationId} = file.pubIdentifier
  const address = file.downloadUrl
  // A browser would resolve an empty URL to the app's own page.
  if (!address) throw new Error(`The download credentials contain no URL for ${file.downloadId}`)
  let written = 0
  const transfer = files.createTransfer(address, `file://${file.resultingPath}`, {
    headers: {Cookie: getCookies(), ...file.customDownloadHeaders},
    isLowPriority: file.isLowPriority,
    onProgress: bytes => {
      received.set(publicationId, getReceivedBytes(publicationId) + bytes - written)
      written = bytes
    },
  })
  const entry = {transfer, publicationId}
  if (mayBeCancelled) cancelable.push(entry)
  try {
    return await transfer.start()
  } finally {
    cancelable = cancelable.filter(other => other !== entry)
  }
}

export function cancelTransfersOf(publicationId: string) {
  const concerned = cancelable.filter(entry => entry.publicationId === publicationId)
  cancelable = cancelable.filter(entry => !concerned.includes(entry))
  for (const {transfer} of concerned) void transfer.cancel()
}

export const forgetTransfers = () => void (cancelable = [])
