import {build} from 'esbuild'
import {readFileSync} from 'node:fs'
import path from 'node:path'

const root = path.join(import.meta.dirname, '../..')
const {dependencies} = JSON.parse(readFileSync(path.join(root, 'package.json'), 'utf8')) as {dependencies: object}

/** Loads a module of this folder together with the application's logic as it runs under Node. */
export async function loadLogic<Module>(name: string): Promise<Module> {
  const outfile = path.join(root, 'node_modules/.cache/bench', `${name}.mjs`)
  await build({
    entryPoints: [path.join(import.meta.dirname, `${name}.ts`)],
    outfile,
    bundle: true,
    platform: 'node',
    format: 'esm',
    resolveExtensions: ['.node.ts', '.ts', '.tsx', '.mjs', '.js', '.json'],
    external: Object.keys(dependencies),
    logLevel: 'error',
  })
  return import(outfile)
}
