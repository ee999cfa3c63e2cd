import {existsSync, mkdirSync, readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'

const FILE = 'build/first-day'

/** Since when the publisher has been at work here: whoever starts it again tomorrow finds a new paper, and yesterday's. */
export function getFirstDay() {
  if (!existsSync(FILE)) {
    mkdirSync(path.dirname(FILE), {recursive: true})
    writeFileSync(FILE, new Date().toISOString())
  }
  return new Date(readFileSync(FILE, 'utf8'))
}
