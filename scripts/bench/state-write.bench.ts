import path from 'node:path'
import {pathToFileURL} from 'node:url'

import {build} from 'esbuild'

import type {Measure} from './measure'

/** The application's own code, with the sides that its modules have for Node. */
async function load(): Promise<typeof import('./state-write')> {
  const outfile = path.resolve('node_modules/.cache/bench/state-write.mjs')
  await build({
    entryPoints: [path.join(import.meta.dirname, 'state-write.ts')],
    outfile,
    bundle: true,
    platform: 'node',
    format: 'esm',
    packages: 'external',
    resolveExtensions: ['.node.ts', '.ts'],
  })
  return import(pathToFileURL(outfile).href)
}

export default async function stateWrite(): Promise<Measure[]> {
  const {measureStateWrite} = await load()
  return [
    {
      name: 'Writing the state after a change, beside a plain write of the text',
      value: await measureStateWrite(),
      unit: 'times',
      aim: 1.5,
    },
  ]
}
