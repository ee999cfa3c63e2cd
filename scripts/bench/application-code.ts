import path from 'node:path'
import {pathToFileURL} from 'node:url'

import {build} from 'esbuild'

import {setup as takeFilesAway} from '../temporary-folder'

/** Loads a file beside this one that uses the application's own code, with the sides that its modules have for Node. */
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
