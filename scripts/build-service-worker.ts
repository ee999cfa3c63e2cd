import {pathToFileURL} from 'node:url'

import {build} from 'esbuild'

import {writeIfChanged} from './write-if-changed'

export const target = 'public/stored-files-worker.js'

/** Bundles the service worker into a single script. Browsers update it whenever this script changes. */
export async function bundleServiceWorker() {
  const {outputFiles} = await build({
    entryPoints: ['service-worker/main.ts'],
    bundle: true,
    write: false,
    format: 'iife',
    target: 'es2022',
    charset: 'utf8',
    banner: {js: '// Built from service-worker/ by scripts/build-service-worker.ts'},
  })
  return outputFiles[0]!.text
}

export const buildServiceWorker = async () => writeIfChanged(target, await bundleServiceWorker())

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) void buildServiceWorker()
