/*
 * Exports a release of the browser version and adds up the gzipped sizes of its scripts.
 */
import {readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'
import {gzipSync} from 'node:zlib'

import {exportWeb} from '../build-web'
import type {Measure} from './measure'

/** Compressed size of a release: the scripts needed at the start, and all scripts together. */
export default async function bundleSize(): Promise<Measure[]> {
  const release = 'node_modules/.cache/release'
  await exportWeb(release, 'quillet')
  const folder = path.join(release, '_expo/static/js/web')
  // Compresses each file by itself, since browsers fetch them separately. The sizes are in units
  // of 1024 bytes.
  const sizes = new Map(readdirSync(folder).map(file => [file, gzipSync(readFileSync(path.join(folder, file))).length / 1024]))
  const page = readFileSync(path.join(release, 'index.html'), 'utf8')
  // A script counts as loaded at the start if its file name occurs in index.html. Others count
  // only towards the total.
  const atStart = [...sizes].filter(([file]) => page.includes(file))
  const sum = (entries: [string, number][]) => entries.reduce((total, [, size]) => total + size, 0)
  return [
    {name: 'Scripts that browsers load at the start, compressed', value: sum(atStart), unit: 'KB', aim: 627},
    {name: 'All scripts of the browser version, compressed', value: sum([...sizes]), unit: 'KB'},
  ]
}
