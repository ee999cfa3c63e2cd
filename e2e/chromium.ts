import {execFile} from 'node:child_process'
import {existsSync, mkdirSync, mkdtempSync, renameSync, rmSync} from 'node:fs'
import path from 'node:path'
import {promisify} from 'node:util'

import {type Browser, chromium} from 'playwright-core'

const unpacked = path.resolve('node_modules/.cache/chromium')

/** The browser that a development dependency ships for Linux; packed, so that the first to ask unpacks it for all. */
async function shippedBrowser() {
  if (!existsSync(unpacked)) {
    mkdirSync(path.dirname(unpacked), {recursive: true})
    const folder = mkdtempSync(`${unpacked}-`)
    // It unpacks into the system's folder for temporary files, where a half-written one of another process may lie.
    const unpack = "import('@sparticuz/chromium').then(({default: shipped}) => shipped.executablePath())"
    // Only where it takes itself to be in the cloud it unpacks the libraries too.
    const env = {...process.env, TMPDIR: folder, AWS_EXECUTION_ENV: 'AWS_Lambda_nodejs20.x'}
    await promisify(execFile)(process.execPath, ['-e', unpack], {env})
    try {
      renameSync(folder, unpacked)
    } catch {
      // Another process was quicker.
      rmSync(folder, {recursive: true})
    }
  }
  return path.join(unpacked, 'chromium')
}

/** Where a machine has never seen a browser, it lacks libraries and fonts. Some came along; the machine's own come first. */
const surroundings = {
  LD_LIBRARY_PATH: ['/usr/lib/x86_64-linux-gnu', '/usr/lib64', path.join(unpacked, 'al2023/lib')].join(':'),
  XDG_DATA_HOME: unpacked,
}

/** The browser named by CHROME_PATH, else on Linux the same one everywhere, else the machine's Chrome. */
export async function launchChromium(args: string[] = []): Promise<Browser> {
  try {
    if (process.env.CHROME_PATH) return await chromium.launch({executablePath: process.env.CHROME_PATH, args})
    // With a zygote one start in fifty ends in a crash.
    if (process.platform === 'linux') {
      const executablePath = await shippedBrowser()
      return await chromium.launch({executablePath, args: ['--no-zygote', ...args], env: {...process.env, ...surroundings}})
    }
    return await chromium.launch({channel: 'chrome', args})
  } catch (error) {
    throw new Error('No browser starts here: install Google Chrome, or name a Chromium in CHROME_PATH', {cause: error})
  }
}

const installed = ['/usr/bin/google-chrome', '/usr/bin/chromium']

/** The shipped browser is made for servers, and holds more memory for the same page than that of readers. */
export const launchReadersBrowser = (): Promise<Browser> => {
  const executablePath = process.env.CHROME_PATH ? undefined : installed.find(existsSync)
  return executablePath ? chromium.launch({executablePath}) : launchChromium()
}
