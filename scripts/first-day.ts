import {existsSync, mkdirSync, readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'

const FILE = 'build/first-day'

/**
 * Returns the date of the first start, which is stored in a file. The sandbox publishes a new edition for each day since then,
 * and older editions keep their ids.
 */
export function getFirstDay() {
  if (!existsSync(FILE)) {
    mkdirSync(path.dirname(FILE), {recursive: true})
    writeFileSync(FILE, new Date().toISOString())
  }
  return new Date(readFileSync(FILE, 'utf8'))
}
