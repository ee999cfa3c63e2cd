import type {Browser, BrowserContext, Page} from 'playwright-core'

import {startSandbox} from '../sandbox/server'
import {launchChromium} from './chromium'

const sizes = {phone: {width: 390, height: 844}, tablet: {width: 1024, height: 1366}, landscape: {width: 1366, height: 1024}}

export interface Look {
  size?: keyof typeof sizes
  scheme?: 'light' | 'dark'
}

/** A publisher and a browser for one journey file. `reader()` gives a fresh device each time. */
export async function startApplication() {
  const sandbox = await startSandbox({port: 0, dist: process.env.DIST ?? 'dist'})
  const browser: Browser = await launchChromium()
  return {
    url: sandbox.url,
    reader: async ({size = 'phone', scheme = 'light'}: Look = {}) => {
      const context = await browser.newContext({
        viewport: sizes[size],
        colorScheme: scheme,
        hasTouch: true,
        deviceScaleFactor: 2,
        locale: 'en-GB',
      })
      const page = await context.newPage()
      return {context, page, open: (query = '') => page.goto(`${sandbox.url}${query}`)}
    },
    faults: (faults: unknown[]) =>
      fetch(`${sandbox.url}sandbox/faults`, {
        method: 'PUT',
        headers: {'content-type': 'application/json'},
        body: JSON.stringify(faults),
      }),
    requests: async (): Promise<{method: string; path: string; status: number; body: unknown}[]> =>
      (await fetch(`${sandbox.url}sandbox/requests`)).json(),
    stop: async () => {
      await browser.close()
      await sandbox.close()
    },
  }
}

export type Reader = {context: BrowserContext; page: Page}
