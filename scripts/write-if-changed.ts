import {readFileSync, writeFileSync} from 'node:fs'

/** Writes a file only if its content changes, because file watchers react to every write. */
export function writeIfChanged(file: string, text: string) {
  if (readFileSync(file, {encoding: 'utf8', flag: 'a+'}) !== text) writeFileSync(file, text)
}
