import {sanitizeObject} from '#/core/logging/error-entry'
import type {LogEntry} from '#/core/logging/log-entry'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import type {PubQueueRequest} from '#/downloads/download.types'
import {Buffer as publicationQueue} from '#/downloads/publication-queue/buffer'
import {createDownloadLogFields} from '#/downloads/log-fields'

/** Logs a step of the publication queue, with the requests that are waiting in it. */
export function logQueueStep(
  action: string,
  {id, downloadType}: Partial<PubQueueRequest> = {},
  entry: Omit<LogEntry, 'action'> = {},
) {
  const details = sanitizeObject({
    content_package_id: id?.contentPackageId,
    publication_id: id?.publicationId,
    download_token: id?.downloadToken,
    download_type: downloadType,
  })
  const debugInfo = {queueLength: publicationQueue.getQueue().length, queue: publicationQueue.getSerializedQueueContents()}
  DownloadLogger.debug({action, ...createDownloadLogFields(details), debugInfo, ...entry})
}
