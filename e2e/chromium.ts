import {execFileSync} from 'node:child_process'
import {existsSync} from 'node:fs'

import {type Browser, chromium} from 'playwright-core'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function onThisMachine() {
  for (const name of names) {
    try {
      return execFileSync('which', [name], {encoding: 'utf8'}).trim()
    } catch {
      // Not under this name.
    }
  }
}

/** The browser named by CHROME_PATH, else one found on the machine, else the one that a development dependency ships. */
export async function launchChromium(): Promise<Browser> {
  const found = process.env.CHROME_PATH ?? onThisMachine()
  if (found && existsSync(found)) return chromium.launch({executablePath: found})
  const {default: shipped} = await import('@sparticuz/chromium')
  return chromium.launch({executablePath: await shipped.executablePath(), args: shipped.args, headless: true})
}
