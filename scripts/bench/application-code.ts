import path from 'node:path'
import {pathToFileURL} from 'node:url'

import {build} from 'esbuild'

import {setup as takeFilesAway} from '../temporary-folder'

/**
 * Bundles a file of this folder together with the app's code that it uses, and imports the bundle. The app's modules are used in
 * their Node.js variants (`.node.ts`).
 */
export async function loadWithApplicationCode<Module>(name: string): Promise<Module> {
  const outfile = path.resolve(`node_modules/.cache/bench/${name}.mjs`)
  await build({
    entryPoints: [path.join(import.meta.dirname, `${name}.ts`)],
    outfile,
    bundle: true,
    platform: 'node',
    format: 'esm',
    packages: 'external',
    resolveExtensions: ['.node.ts', '.ts'],
  })
  takeFilesAway()
  return import(pathToFileURL(outfile).href)
}
