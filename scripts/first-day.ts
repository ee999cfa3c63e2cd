import {existsSync, mkdirSync, readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'

const FILE = 'build/first-day'

/** The date of the sandbox's first start. It is kept between starts, so that new editions appear each day and older ones stay. */
export function getFirstDay() {
  if (!existsSync(FILE)) {
    mkdirSync(path.dirname(FILE), {recursive: true})
    writeFileSync(FILE, new Date().toISOString())
  }
  return new Date(readFileSync(FILE, 'utf8'))
}
