import {execFile} from 'node:child_process'
import {existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync} from 'node:fs'
import path from 'node:path'
import {promisify} from 'node:util'
import {brotliDecompress} from 'node:zlib'

import {type Browser, chromium} from 'playwright-core'

const unpacked = path.resolve('node_modules/.cache/chromium')

/** Unpacks the Linux browser of the `@sparticuz/chromium` package into a folder that all processes share. */
async function shippedBrowser() {
  if (!existsSync(unpacked)) {
    mkdirSync(path.dirname(unpacked), {recursive: true})
    const folder = mkdtempSync(`${unpacked}-`)
    // The package unpacks into the folder for temporary files, where another process could write the same files at the same time.
    // So each process gets its own folder.
    const unpack = "import('@sparticuz/chromium').then(({default: shipped}) => shipped.executablePath())"
    // The package unpacks the required libraries only if `AWS_EXECUTION_ENV` is set as on AWS Lambda.
    const env = {...process.env, TMPDIR: folder, AWS_EXECUTION_ENV: 'AWS_Lambda_nodejs20.x'}
    await promisify(execFile)(process.execPath, ['-e', unpack], {env})
    try {
      renameSync(folder, unpacked)
    } catch {
      // Another process has created the shared folder first.
      rmSync(folder, {recursive: true})
    }
  }
  return path.join(unpacked, 'chromium')
}

/**
 * The package includes the libraries and fonts that Chromium needs, in case they aren't installed. Installed libraries take
 * precedence.
 */
const libraryPaths = {
  LD_LIBRARY_PATH: ['/usr/lib/x86_64-linux-gnu', '/usr/lib64', path.join(unpacked, 'al2023/lib')].join(':'),
  XDG_DATA_HOME: unpacked,
}

/**
 * Starts the browser in `CHROME_PATH`. If that isn't set, starts the packaged Chromium on Linux, and the installed Chrome on
 * other platforms.
 */
export async function launchChromium(args: string[] = []): Promise<Browser> {
  try {
    if (process.env.CHROME_PATH) return await chromium.launch({executablePath: process.env.CHROME_PATH, args})
    // With a zygote process, about one start in fifty crashes.
    if (process.platform === 'linux') {
      const executablePath = await shippedBrowser()
      return await chromium.launch({executablePath, args: ['--no-zygote', ...args], env: {...process.env, ...libraryPaths}})
    }
    return await chromium.launch({channel: 'chrome', args})
  } catch (error) {
    throw new Error('No browser could be started. Install Google Chrome, or set CHROME_PATH to a Chromium', {cause: error})
  }
}

/** `.ci/run` installs the oldest supported version. */
const oldestPacked = 'build/oldest-chromium/node_modules/@sparticuz/chromium/bin/chromium.br'

export const oldestChromium = {
  name: 'the oldest supported Chromium',
  isInstalled: process.platform === 'linux' && existsSync(oldestPacked),
  /** Starts the browser with a profile folder, which keeps the stored data after the browser is closed. */
  start: async (profile: string) => {
    // Unpacks the libraries, which both versions share.
    await shippedBrowser()
    const executablePath = path.join(profile, 'chromium')
    if (!existsSync(executablePath))
      writeFileSync(executablePath, await promisify(brotliDecompress)(readFileSync(oldestPacked)), {mode: 0o755})
    const env = {...process.env, ...libraryPaths}
    return chromium.launchPersistentContext(profile, {executablePath, args: ['--no-zygote'], env})
  },
}

const installed = ['/usr/bin/google-chrome', '/usr/bin/chromium']

/**
 * Starts an installed browser if there is one, because the packaged Chromium is built for servers and needs more memory for the
 * same page.
 */
export const launchInstalledBrowser = (): Promise<Browser> => {
  const executablePath = process.env.CHROME_PATH ? undefined : installed.find(existsSync)
  return executablePath ? chromium.launch({executablePath}) : launchChromium()
}
