import {cpSync, existsSync, mkdirSync, readFileSync, symlinkSync, writeFileSync} from 'node:fs'
import path from 'node:path'

import {run} from '../run'

const folder = path.resolve('node_modules/.cache/empty-application')

/**
 * Libraries that the real app also loads at its start. The empty app includes them, so that the comparison measures only the
 * app's own code.
 */
const libraries = [
  '@react-navigation/native',
  '@react-navigation/native-stack',
  '@react-navigation/bottom-tabs',
  '@reduxjs/toolkit',
  'redux-saga',
  'react-redux',
  '@tanstack/react-query',
  'zustand',
  'react-native-safe-area-context',
]

const entry = `import {registerRootComponent} from 'expo'
import {Text} from 'react-native'
${libraries.map((name, index) => `import * as library${index} from '${name}'`).join('\n')}
globalThis.libraries = [${libraries.map((_, index) => `library${index}`).join(', ')}]
registerRootComponent(() => <Text>Empty</Text>)
`

/**
 * Builds an app that only displays one word, with the same libraries and build settings as the real app. It is the baseline for
 * the start time.
 */
export async function buildEmptyApplication() {
  const dist = path.join(folder, 'dist')
  if (existsSync(path.join(dist, 'index.html'))) return dist
  mkdirSync(folder, {recursive: true})
  const manifest = JSON.parse(readFileSync('package.json', 'utf8'))
  writeFileSync(path.join(folder, 'package.json'), JSON.stringify({...manifest, main: 'entry.tsx'}))
  writeFileSync(path.join(folder, 'app.json'), JSON.stringify({expo: {name: 'Empty', slug: 'empty', platforms: ['web']}}))
  writeFileSync(path.join(folder, 'entry.tsx'), entry)
  cpSync('babel.config.js', path.join(folder, 'babel.config.js'))
  if (!existsSync(path.join(folder, 'node_modules'))) symlinkSync(path.resolve('node_modules'), path.join(folder, 'node_modules'))
  await run('npx expo export --platform web --output-dir dist', {quiet: true, cwd: folder})
  return dist
}
