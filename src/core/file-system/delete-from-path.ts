import {stringifyError} from '#/core/failures/stringify-error'
import {deletePath, pathExists} from '#/core/file-system/files'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

const logFailure = (message: string, error: unknown) =>
  AppLogger.error({
    action: 'UNEXPECTED_ERROR',
    error: errorToLogEntry(error, {message: `${message}: ${stringifyError(error)}`}),
  })

const logMissing = (message: string) => AppLogger.debug({action: 'UNEXPECTED_ERROR', message})

/** Deletes a file or folder. Failures are logged, not thrown. */
export async function deleteFromPath(path: string) {
  try {
    if (await pathExists(path)) await deletePath(path)
    else logMissing(`Error deleting object: path does not exist ${path}`)
  } catch (error) {
    logFailure(`Error deleting object at '${path}`, error)
  }
}
