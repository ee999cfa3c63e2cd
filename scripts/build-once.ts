import {createHash} from 'node:crypto'
import {existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync} from 'node:fs'
import path from 'node:path'

import settings from '../build-settings.json'

const sources = [
  'src',
  'titles',
  'public',
  'package.json',
  'package-lock.json',
  'build-settings.json',
  'app.config.ts',
  'config-plugins',
  'babel.config.js',
  'metro.config.js',
  'scripts',
]

export function* filesBelow(place: string): Generator<string> {
  if (!existsSync(place)) return
  if (statSync(place).isFile()) yield place
  else for (const entry of readdirSync(place).sort()) yield* filesBelow(path.join(place, entry))
}

function fingerprint(title: string) {
  const hash = createHash('sha1').update(title)
  for (const source of sources) for (const file of filesBelow(source)) hash.update(file).update(readFileSync(file))
  for (const name of settings) hash.update(`${name}=${process.env[name] ?? ''};`)
  return hash.digest('hex')
}

/** Builds into `folder`, unless the folder already contains a build with the same sources and settings. */
export async function buildOnce(folder: string, title: string, build: () => Promise<unknown>) {
  const stamp = path.join(folder, '.sources')
  const now = fingerprint(title)
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === now) return folder
  await build()
  mkdirSync(folder, {recursive: true})
  writeFileSync(stamp, now)
  return folder
}
