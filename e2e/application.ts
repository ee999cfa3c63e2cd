import type {Browser, BrowserContext, Page} from 'playwright-core'

import {startSandbox} from '../sandbox/server'
import {launchChromium} from './chromium'

const sizes = {phone: {width: 390, height: 844}, tablet: {width: 1024, height: 1366}, landscape: {width: 1366, height: 1024}}

export interface Look {
  size?: keyof typeof sizes
  scheme?: 'light' | 'dark'
  locale?: string
}

/** A publisher and a browser for one journey file. `reader()` gives a fresh device each time. */
export async function startApplication(dist = process.env.DIST ?? 'dist') {
  const sandbox = await startSandbox({port: 0, dist})
  const browser: Browser = await launchChromium()
  const setFaults = (faults: unknown[]) =>
    fetch(`${sandbox.url}sandbox/faults`, {
      method: 'PUT',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify(faults),
    })
  return {
    url: sandbox.url,
    reader: async ({size = 'phone', scheme = 'light', locale = 'en-GB'}: Look = {}) => {
      const context = await browser.newContext({
        viewport: sizes[size],
        colorScheme: scheme,
        hasTouch: true,
        deviceScaleFactor: 2,
        locale,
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
    /** Answers the remote configuration with these values in place of the usual ones. */
    remoteConfiguration: async (values: Record<string, unknown>) => {
      const usual = await (await fetch(`${sandbox.url}remote-config?environment=PROD`)).json()
      await setFaults([{path: '/remote-config', body: {...usual, ...values}, times: 0}])
    },
    /** Consent and onboarding, up to the tabs. */
    passFirstStart: async (page: Page) => {
      await page.getByRole('button', {name: 'Accept all'}).click()
      await page.getByRole('button', {name: 'Continue'}).click()
      await page.getByRole('tab', {name: 'Home'}).waitFor()
    },
    requests: async (): Promise<{method: string; path: string; status: number; body: unknown}[]> =>
      (await fetch(`${sandbox.url}sandbox/requests`)).json(),
    stop: async () => {
      await browser.close()
      await sandbox.close()
    },
  }
}

export type Reader = {context: BrowserContext; page: Page}
