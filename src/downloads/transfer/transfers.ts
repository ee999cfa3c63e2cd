import {getCookies} from '#/backend/downloads/download-session'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {files} from '#/platform/files'
import type {Transfer} from '#/platform/files.types'

interface RunningTransfer {
  transfer: Transfer
  publicationId: string
}

/** Running transfers that are cancelled together with the download of their edition. */
let cancelableTransfers: RunningTransfer[] = []

/** Received bytes by edition, to distinguish a slow download from a stalled one. */
const receivedBytes = new Map<string, number>()
export const getReceivedBytes = (publicationId: string) => receivedBytes.get(publicationId) ?? 0

/** Fetches a file to `resultingPath`. Returns undefined if the transfer was cancelled. */
export async function transferToDevice(file: ADownloadableFile, mayBeCancelled: boolean) {
  const {publicationId} = file.pubIdentifier
  const url = file.downloadUrl
  // A browser would resolve an empty URL to the app's own page.
  if (!url) throw new Error(`The download credentials contain no URL for ${file.downloadId}`)
  let countedBytes = 0
  const transfer = files.createTransfer(url, `file://${file.resultingPath}`, {
    headers: {Cookie: getCookies(), ...file.customDownloadHeaders},
    isLowPriority: file.isLowPriority,
    onProgress: bytesSoFar => {
      receivedBytes.set(publicationId, getReceivedBytes(publicationId) + bytesSoFar - countedBytes)
      countedBytes = bytesSoFar
    },
  })
  const entry = {transfer, publicationId}
  if (mayBeCancelled) cancelableTransfers.push(entry)
  try {
    return await transfer.start()
  } finally {
    cancelableTransfers = cancelableTransfers.filter(other => other !== entry)
  }
}

export function cancelTransfersOf(publicationId: string) {
  const transfersOfEdition = cancelableTransfers.filter(entry => entry.publicationId === publicationId)
  cancelableTransfers = cancelableTransfers.filter(entry => !transfersOfEdition.includes(entry))
  for (const {transfer} of transfersOfEdition) void transfer.cancel()
}

export const resetTransfers = () => void (cancelableTransfers = [])
