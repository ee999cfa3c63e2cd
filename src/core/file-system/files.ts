import {createLogFields} from '#/core/logging/log-fields'
import {files} from '#/platform/files'
import {getTemporaryPath} from '#/platform/temporary-path'

import {createDirIfNotExists} from './directories'
import {logger, LOGGER_ACTIONS, getErrorMessage} from './log'
import {getDir, toFileUri} from './paths'

export const pathExists = async (path: string) => (await files.getInfo(toFileUri(path))).exists

export const readFile = (path: string) => files.readText(toFileUri(path))

export const writeFile = (path: string, text: string) => files.writeText(toFileUri(path), text)

let lastAppend = Promise.resolve()

/** Appends run in the order of the calls. A failed one is logged and doesn't stop the next. */
export const appendFile = (path: string, text: string): Promise<void> => {
  lastAppend = lastAppend
    .then(() => files.appendText(toFileUri(path), text))
    .catch(error =>
      logger.warn({
        action: LOGGER_ACTIONS.APPEND_FILE_FAILED,
        error: {message: getErrorMessage(error)},
        ...createLogFields('file_system', {source: 'appendFile'}),
      }),
    )
  return lastAppend
}

const createParentFolder = (path: string) => createDirIfNotExists(getDir(path))

export const deletePath = (path: string) => files.deletePath(toFileUri(path))

export const moveFile = async (from: string, to: string, shouldOverwrite = false) => {
  await createParentFolder(to)
  if (shouldOverwrite) await deletePath(to)
  await files.move(toFileUri(from), toFileUri(to))
}

export const copyFile = async (from: string, to: string) => {
  await createParentFolder(to)
  await files.copy(toFileUri(from), toFileUri(to))
}

/** Atomic: if the process is killed, the file has either its old or its new content, never an incomplete one. */
export const replaceFile = async (path: string, bytes: Uint8Array<ArrayBuffer>) => {
  const temporaryFile = toFileUri(getTemporaryPath(path))
  try {
    await files.writeBytes(temporaryFile, bytes)
    await files.move(temporaryFile, toFileUri(path))
  } catch (error) {
    await files.deletePath(temporaryFile)
    throw error
  }
}
