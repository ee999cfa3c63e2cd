import {readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'
import {gzipSync} from 'node:zlib'

import {buildWeb} from '../build-web'
import type {Measure} from './measure'

/** What a reader's browser fetches: the part needed at the start, and all scripts together. */
export default async function bundleSize(): Promise<Measure[]> {
  const dist = await buildWeb()
  const folder = path.join(dist, '_expo/static/js/web')
  const sizes = new Map(readdirSync(folder).map(file => [file, gzipSync(readFileSync(path.join(folder, file))).length / 1024]))
  const page = readFileSync(path.join(dist, 'index.html'), 'utf8')
  const atStart = [...sizes].filter(([file]) => page.includes(file))
  const sum = (entries: [string, number][]) => entries.reduce((total, [, size]) => total + size, 0)
  return [
    {name: 'Browser bundle at the start, compressed', value: sum(atStart), unit: 'KB'},
    {name: 'Browser bundle whole, compressed', value: sum([...sizes]), unit: 'KB'},
  ]
}
