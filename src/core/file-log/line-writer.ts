import {files} from '#/platform/files'

import {inLogFolder, LOG_FOLDER} from './log-folder'

type Lines = {file: string; text: string}

const waiting: Lines[] = []
let writing: Promise<void> | undefined

/** Appends a line to a file in the log folder. Lines added during a write are combined in the next write. */
export function appendLine(file: string, line: string): Promise<void> {
  const last = waiting.at(-1)
  if (last?.file === file) last.text += line
  else waiting.push({file, text: line})
  writing ??= writeWaiting()
  return writing
}

async function writeWaiting() {
  // Lets the caller continue first, so that lines logged in the same tick are written together.
  await Promise.resolve()
  try {
    await files.makeFolder(LOG_FOLDER)
    for (let lines = waiting.shift(); lines; lines = waiting.shift()) await files.appendText(inLogFolder(lines.file), lines.text)
  } finally {
    writing = undefined
  }
}
