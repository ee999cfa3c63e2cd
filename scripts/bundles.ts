import {cpSync, mkdtempSync, rmSync, symlinkSync} from 'node:fs'
import {tmpdir} from 'node:os'
import path from 'node:path'

import {buildPageSdk} from './build-page-sdk'
import {run} from './run'

const outside = new Set(['node_modules', '.git', 'dist', 'build', 'android', 'ios', '.expo', 'sandbox'])

/** The native projects, generated from the application's settings into a folder that is thrown away. */
async function nativeProjects() {
  const folder = mkdtempSync(path.join(tmpdir(), 'native-'))
  try {
    cpSync('.', folder, {recursive: true, filter: source => !outside.has(path.relative('.', source))})
    symlinkSync(path.resolve('node_modules'), path.join(folder, 'node_modules'))
    await run('npx expo prebuild --no-install', {quiet: true, cwd: folder})
  } finally {
    rmSync(folder, {recursive: true, force: true})
  }
}

/** The compiled bundles of the phones. */
async function phoneBundles() {
  const folder = mkdtempSync(path.join(tmpdir(), 'bundles-'))
  try {
    await run(`npx expo export --platform ios --platform android --output-dir ${folder}`, {quiet: true})
  } finally {
    rmSync(folder, {recursive: true, force: true})
  }
}

await buildPageSdk()
await phoneBundles()
await nativeProjects()
console.log('Android and iOS: bundles compiled, native projects generated')
