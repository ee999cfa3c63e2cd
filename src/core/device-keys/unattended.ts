import {FileLog} from '#/core/file-log/file-log'

/** A write that nobody waits for; its failure leaves a line in the log. */
export function unattended(write: Promise<void>) {
  write.catch(error => FileLog.warning('A value could not be stored', undefined, error))
}
