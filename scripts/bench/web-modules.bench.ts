import type {Frame, Page} from 'playwright-core'

import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {type Measure, median} from './measure'

const ROUNDS = 7
const MESSAGES = 100

/** Returns the time of the frame's first contentful paint, in milliseconds since 1970. */
const firstPicture = async (frame: Frame) => {
  await frame.waitForFunction(() => performance.getEntriesByName('first-contentful-paint').length > 0)
  return frame.evaluate(() => performance.timeOrigin + performance.getEntriesByName('first-contentful-paint')[0]!.startTime)
}

async function openModule(page: Page, name: string, path: string) {
  const tab = page.getByRole('tab', {name})
  const tapped = tab.evaluate(
    element =>
      new Promise<number>(resolve => element.addEventListener('click', () => resolve(Date.now()), {once: true, capture: true})),
  )
  await tab.click()
  const element = await page.waitForSelector(`iframe[title="${name}"]`, {state: 'attached'})
  const frame = (await element.contentFrame())!
  await frame.waitForURL(({pathname}) => pathname === path)
  return (await firstPicture(frame)) - (await tapped)
}

async function openAlone(page: Page, address: string) {
  // Loads another page of the site first, because the app has also loaded one before it opens the measured page.
  await page.goto(new URL('/site/', address).href)
  await page.goto(address)
  return (await firstPicture(page.mainFrame())) - (await page.evaluate(() => performance.timeOrigin))
}

/** Returns the round-trip time of a message from a web page to the app. */
const measureRoundTrip = (frame: Frame) =>
  frame.evaluate(
    () =>
      new Promise<number>(resolve => {
        const id = String(Math.random())
        const start = performance.now()
        addEventListener('orbelappsdk_listener', event => {
          if ((event as CustomEvent).detail.payload?.requestId === id) resolve(performance.now() - start)
        })
        const message = {id, timestamp: Date.now(), version: '1.0', type: 'USER_INFORMATION_REQUEST', payload: {}}
        const {ReactNativeWebView: application} = window as unknown as {ReactNativeWebView: {postMessage: (text: string) => void}}
        application.postMessage(JSON.stringify(message))
      }),
  )

/**
 * Compares opening a web page in the app with opening it in the browser, and measures how long messages between page and app
 * take.
 */
export default async function webModules(): Promise<Measure[]> {
  await buildWeb()
  const app = await startApplication()
  const inside: number[] = []
  const alone: number[] = []
  const messages: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    const {context, page, open} = await app.reader()
    await open()
    await app.passFirstStart(page)
    // Waits until the page has received its context from the app and applied the text size from it.
    await page.frameLocator('iframe[title="Home"]').locator('html[style*="font-size"]').waitFor()
    inside.push(await openModule(page, 'Latest', '/site/latest/'))
    alone.push(await openAlone(await context.newPage(), `${app.url}site/latest/`))
    const home = page.frames().find(frame => new URL(frame.url()).pathname === '/site/')!
    for (let count = 0; count < MESSAGES / ROUNDS; count++) messages.push(await measureRoundTrip(home))
    await context.close()
  }
  await app.stop()
  return [
    {name: 'Delay of the first paint of a web page in the app', value: median(inside) - median(alone), unit: 'ms', aim: 150},
    {name: '  first paint without the app', value: median(alone), unit: 'ms'},
    {name: 'Round trip of a message from a web page to the app', value: median(messages), unit: 'ms', aim: 10},
  ]
}
