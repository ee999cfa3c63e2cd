import {sanitizeObject} from '#/core/logging/error-entry'
import type {LogEntry} from '#/core/logging/log-entry'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import type {PubQueueRequest} from '#/downloads/download.types'
import {Buffer} from '#/downloads/publication-queue/buffer'

export function logQueueStep(
  action: string,
  {id, downloadType}: Partial<PubQueueRequest> = {},
  entry: Omit<LogEntry, 'action'> = {},
) {
  const appDownloader = sanitizeObject({
    content_package_id: id?.contentPackageId,
    publication_id: id?.publicationId,
    download_token: id?.downloadToken,
    download_type: downloadType,
  })
  const debugInfo = {queueLength: Buffer.getQueue().length, queue: Buffer.getSerializedQueueContents()}
  DownloadLogger.debug({action, orbel: {appDownloader}, debugInfo, ...entry})
}
