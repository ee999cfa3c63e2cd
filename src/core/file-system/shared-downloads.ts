import {files} from '#/platform/files'

import {createDirIfNotExists} from './directories'
import {OrbelFSError} from './fs-error'
import {createFileSystemContext, logger, LOGGER_ACTIONS, messageOf} from './log'
import {getDir, toFileUri} from './paths'

export type DownloadResult = {statusCode: number; bytesWritten: number}

const pending = new Map<string, Promise<DownloadResult>>()

const transfer = async (downloadUrl: string, toFile: string, headers: Record<string, string>): Promise<DownloadResult> => {
  await createDirIfNotExists(getDir(toFile))
  try {
    const reply = await files.createTransfer(downloadUrl, toFileUri(toFile), {headers, inBackground: true}).start()
    if (!reply) throw new Error('The transfer was cancelled')
    const length = reply.headers['Content-Length'] ?? reply.headers['content-length']
    return {statusCode: reply.status, bytesWritten: Number(length ?? 0)}
  } catch (originalError) {
    throw new OrbelFSError({message: messageOf(originalError), originalError})
  }
}

/** Callers that ask for the same destination at the same time share the first one's transfer. */
export const downloadFile = (downloadUrl: string, toFile: string, headers: Record<string, string> = {}) => {
  const running = pending.get(toFile)
  if (running) {
    logger.error({
      action: LOGGER_ACTIONS.DOWNLOAD_FILE_DUPLICATE_DESTINATION,
      error: {code: 'DUPLICATE_DOWNLOAD', message: `Duplicate download detected for destination: ${toFile}`},
      debugInfo: {toFile, downloadUrl},
      orbel: createFileSystemContext('downloadFile'),
    })
    return running
  }
  const started = transfer(downloadUrl, toFile, headers).finally(() => pending.delete(toFile))
  pending.set(toFile, started)
  return started
}
