import {createHash} from 'node:crypto'
import {existsSync, readdirSync, readFileSync, statSync, writeFileSync} from 'node:fs'
import path from 'node:path'

import settings from '../build-settings.json'
import {buildPageSdk} from './build-page-sdk'
import {run} from './run'

const sources = [
  'src',
  'titles',
  'public',
  'package.json',
  'package-lock.json',
  'build-settings.json',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
]

function* filesBelow(place: string): Generator<string> {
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

/** What a browser keeps so that the application starts without a connection. */
const applicationFiles = (folder: string) =>
  ['_expo', 'assets'].flatMap(part => [...filesBelow(path.join(folder, part))]).map(file => `/${path.relative(folder, file)}`)

/** The page shows the title's sign before any script has run. It lies below the application, which covers it once it draws. */
function showSignAtOnce(folder: string, title: string) {
  const pictures = [title, 'quillet'].map(name => path.join('titles', name, 'images/loadingLogo.png'))
  const sign = readFileSync(pictures.find(existsSync)!).toString('base64')
  const style = 'position:fixed;inset:0;margin:auto;width:72px;height:72px;z-index:-1'
  const page = path.join(folder, 'index.html')
  const html = readFileSync(page, 'utf8')
  const picture = `<img alt="" style="${style}" src="data:image/png;base64,${sign}"><div id="root"></div>`
  writeFileSync(page, html.replace('<div id="root"></div>', picture))
}

/** Builds the browser version into `folder`, unless it already stands there for these very sources and settings. */
export async function buildWeb(folder = 'dist', title = process.env.TITLE || 'quillet') {
  await buildPageSdk()
  const stamp = path.join(folder, '.sources')
  const now = fingerprint(title)
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === now) return folder
  console.log('Building the browser version …')
  await run(`npx expo export --platform web --output-dir ${folder}`, {
    quiet: true,
    env: {EXPO_PUBLIC_DEVELOPMENT: '1', TITLE: title},
  })
  showSignAtOnce(folder, title)
  writeFileSync(path.join(folder, 'application-files.json'), JSON.stringify(applicationFiles(folder)))
  writeFileSync(stamp, now)
  return folder
}
