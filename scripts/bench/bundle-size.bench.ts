import {readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'
import {gzipSync} from 'node:zlib'

import {run} from '../run'
import type {Measure} from './measure'

/** What a reader's browser fetches of a release: the part needed at the start, and all scripts together. */
export default async function bundleSize(): Promise<Measure[]> {
  const release = 'node_modules/.cache/release'
  await run(`npx expo export --platform web --output-dir ${release}`, {quiet: true, env: {EXPO_PUBLIC_DEVELOPMENT: ''}})
  const folder = path.join(release, '_expo/static/js/web')
  const sizes = new Map(readdirSync(folder).map(file => [file, gzipSync(readFileSync(path.join(folder, file))).length / 1024]))
  const page = readFileSync(path.join(release, 'index.html'), 'utf8')
  const atStart = [...sizes].filter(([file]) => page.includes(file))
  const sum = (entries: [string, number][]) => entries.reduce((total, [, size]) => total + size, 0)
  return [
    {name: 'Browser bundle at the start, compressed', value: sum(atStart), unit: 'KB', aim: 627},
    {name: 'Browser bundle whole, compressed', value: sum([...sizes]), unit: 'KB'},
  ]
}
