import {type Browser, type BrowserContext, type Page} from 'playwright-core'

import {launchChromium} from '../../e2e/chromium'
import {startSandbox} from '../../sandbox/server'
import {buildWeb} from '../build-web'
import {buildEmptyApplication} from './empty-application'
import {type Measure, measureAlternately, median} from './measure'

const ROUNDS = 7
const phone = {viewport: {width: 390, height: 844}}

/** Returns the milliseconds from the moment when all scripts have loaded to the app's first frame. */
const firstPicture = (page: Page) =>
  page.evaluate(async () => {
    const drawn = () => document.querySelector('#root > div')
    while (!drawn()) await new Promise(requestAnimationFrame)
    await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
    const scripts = [...document.querySelectorAll<HTMLScriptElement>('script[defer]')]
    const arrivals = scripts.map(({src}) => (performance.getEntriesByName(src)[0] as PerformanceResourceTiming).responseEnd)
    return performance.now() - Math.max(...arrivals)
  })

/** Creates a browser context that defines `__name()`. tsx has inserted calls of it into the functions that run in the page. */
async function newContext(browser: Browser) {
  const context = await browser.newContext(phone)
  await context.addInitScript('globalThis.__name = value => value')
  await context.addInitScript(noteTabs)
  return context
}

/** Runs in the page and records when the tabs appear. Polling from Node.js would be too slow to measure this. */
function noteTabs() {
  const note = () => performance.mark('tabs')
  const look = () => void requestAnimationFrame(document.querySelector('[role=tab]') ? note : look)
  look()
}

async function timeFirstPicture(browser: Browser, url: string) {
  const context = await newContext(browser)
  const page = await context.newPage()
  await page.goto(url, {waitUntil: 'commit'})
  const time = await firstPicture(page)
  await context.close()
  return time
}

async function passFirstStart(context: BrowserContext, url: string) {
  const page = await context.newPage()
  await page.goto(url)
  await page.getByRole('button', {name: 'Accept all'}).click()
  await page.getByRole('button', {name: 'Continue'}).click()
  await page.getByRole('tab', {name: 'Home'}).waitFor()
  await page.waitForTimeout(3000)
  return page
}

/**
 * Measures the time until the first frame, relative to an empty app with the same libraries, and the time until the tabs appear,
 * minus the slowest backend request.
 */
export default async function start(): Promise<Measure[]> {
  const [sandbox, empty] = [
    await startSandbox({dist: await buildWeb()}),
    await startSandbox({dist: await buildEmptyApplication()}),
  ]
  const browser = await launchChromium()
  try {
    const {ratio} = await measureAlternately(
      () => timeFirstPicture(browser, sandbox.url),
      () => timeFirstPicture(browser, empty.url),
    )

    const count = async () =>
      ((await (await fetch(`${sandbox.url}sandbox/requests`)).json()) as {path: string}[]).filter(isBackendCall)
    const forget = () => fetch(`${sandbox.url}sandbox/requests`, {method: 'DELETE'})
    await forget()
    const context = await newContext(browser)
    const page = await passFirstStart(context, sandbox.url)
    const firstCalls = (await count()).length
    await forget()

    const waits: number[] = []
    for (let round = 0; round < ROUNDS; round++) {
      // Tasks left over from the previous start must not slow down the next one.
      await page.waitForTimeout(1000)
      await page.reload({waitUntil: 'commit'})
      await page.getByRole('tab', {name: 'Home'}).waitFor()
      await page.waitForFunction(() => performance.getEntriesByName('tabs').length)
      waits.push(await page.evaluate(timeToTabs))
      if (round === 0) await page.waitForTimeout(3000)
      if (round === 0) secondCalls = (await count()).length
    }
    return [
      {name: 'Time to the first frame, relative to an empty app with the same libraries', value: ratio, unit: 'times', aim: 2},
      {name: 'Second start: time to the tabs, minus the slowest backend request', value: median(waits), unit: 'ms', aim: 300},
      {name: 'Backend requests during the first start', value: firstCalls, unit: 'calls'},
      {name: 'Backend requests during the second start', value: secondCalls, unit: 'calls'},
    ]
  } finally {
    await browser.close()
    await Promise.all([sandbox.close(), empty.close()])
  }
}

let secondCalls = 0

const isBackendCall = ({path}: {path: string}) => /^\/(zkm-|remote-config|connectivity)/.test(path)

/** Returns the milliseconds from the page load to the tabs, minus the duration of the slowest backend request before them. */
const timeToTabs = () => {
  const tabs = performance.getEntriesByName('tabs')[0]!.startTime
  const calls = performance
    .getEntriesByType('resource')
    .filter(({name, startTime}) => startTime < tabs && /\/(zkm-[^/]+|remote-config|connectivity)/.test(name))
  return tabs - Math.max(0, ...calls.map(({duration}) => duration))
}
