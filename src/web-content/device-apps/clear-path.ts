import {deletePath, pathExists} from '#/core/file-system/files'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {WebviewLogger} from '#/core/logging/typed-loggers'

/** Deletes a file or a folder. Errors are only logged. */
export async function clearPath(path: string) {
  try {
    if (!(await pathExists(path))) return
    await deletePath(path)
    WebviewLogger.debug({action: 'CLEARED_FILES', message: 'successfully cleared files on device storage', debugInfo: {path}})
  } catch (error) {
    const message = `could not unlink module folder for path ${path}`
    // The label "clearBundle" identifies this place in the log.
    WebviewLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message, stackTrace: 'clearBundle'})})
  }
}
