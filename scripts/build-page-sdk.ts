import {pathToFileURL} from 'node:url'

import {build} from 'esbuild'

import {writeIfChanged} from './write-if-changed'

export const target = 'src/web-content/page-sdk-script.ts'

/** Bundles the page SDK into a single script, which the app injects into the publisher's web pages. */
export async function bundlePageSdk() {
  const {outputFiles} = await build({
    entryPoints: ['src/web-content/page-sdk/main.ts'],
    bundle: true,
    minify: true,
    write: false,
    format: 'iife',
    target: 'es2019',
    charset: 'utf8',
  })
  const script = outputFiles[0]!.text.trim()
  return `// Built from page-sdk/ by scripts/build-page-sdk.ts\n/* prettier-ignore */\nexport const webModuleInjectedScript = ${JSON.stringify(script)}\n`
}

export const buildPageSdk = async () => writeIfChanged(target, await bundlePageSdk())

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) void buildPageSdk()
