import {files} from '#/platform/files'

import {getLogFilePath, LOG_FOLDER} from './log-folder'

type Lines = {file: string; text: string}

const pendingLines: Lines[] = []
let ongoingWrite: Promise<void> | undefined

/** Appends a line to a file in the log folder. Lines added during a write are combined in the next write. */
export function appendLine(file: string, line: string): Promise<void> {
  const lastLines = pendingLines.at(-1)
  if (lastLines?.file === file) lastLines.text += line
  else pendingLines.push({file, text: line})
  ongoingWrite ??= writePendingLines()
  return ongoingWrite
}

async function writePendingLines() {
  // Lets the caller continue first, so that lines logged in the same tick are written together.
  await Promise.resolve()
  try {
    await files.makeFolder(LOG_FOLDER)
    for (let lines = pendingLines.shift(); lines; lines = pendingLines.shift())
      await files.appendText(getLogFilePath(lines.file), lines.text)
  } finally {
    ongoingWrite = undefined
  }
}
