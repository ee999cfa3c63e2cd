import {FileLog} from '#/core/file-log/file-log'

/** Logs a failed write, for callers that don't wait for it. */
export function logFailedWrite(write: Promise<void>) {
  write.catch(error => FileLog.warning('Failed to write to the key-value store', undefined, error))
}
