import {files} from '#/platform/files'

import {inLogFolder, LOG_FOLDER} from './log-folder'

type Lines = {file: string; text: string}

const waiting: Lines[] = []
let writing: Promise<void> | undefined

/** Adds a line to a file of the log folder. Lines that come during a write go together with the next one. */
export function appendLine(file: string, line: string): Promise<void> {
  const last = waiting.at(-1)
  if (last?.file === file) last.text += line
  else waiting.push({file, text: line})
  writing ??= writeWaiting()
  return writing
}

async function writeWaiting() {
  // Callers go on first; what they log in the same step travels together.
  await Promise.resolve()
  try {
    await files.makeFolder(LOG_FOLDER)
    for (let lines = waiting.shift(); lines; lines = waiting.shift()) await files.appendText(inLogFolder(lines.file), lines.text)
  } finally {
    writing = undefined
  }
}
