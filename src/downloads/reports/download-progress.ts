import type {DownloadProgressPayload} from '#/backend/downloads/download-calls.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {PublicationDownloadState} from '#/downloads/download.types'
import {getSize} from '#/downloads/files/edition-size'
import {selectDownloadPublication} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/**
 * Converts bytes to the largest fitting decimal unit and omits the unit: 1500000 becomes 1.5. The backend has always received
 * sizes in this form.
 */
function getSizeWithoutUnit(bytes: number) {
  const round = (size: number) => Math.round(size * 100) / 100
  let size = bytes
  while (round(size) >= 1000) size /= 1000
  return round(size)
}

function getDownloadProgressPayload(bytes: number, edition?: PublicationDownloadState): DownloadProgressPayload {
  const {received, total} = edition ?? {}
  return {percentage: received && total ? (received * 100) / total : undefined, size: getSizeWithoutUnit(bytes)}
}

/** The progress of a download in the form that reports use. */
export const getDownloadProgress = async (id: PublicationIdentifier) =>
  getDownloadProgressPayload(await getSize(id.publicationId), selectNow(selectDownloadPublication(id)))
