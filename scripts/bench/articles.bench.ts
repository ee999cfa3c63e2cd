import type {CDPSession, Page} from 'playwright-core'

import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {type Measure, median} from './measure'
import {swipe} from './page-view/fingers'
import {installInstrument} from './page-view/instrument'
import {framesDuring} from './page-view/read-through'

const TIMES = 7
const SWIPES = 10
const ROUNDS = 5
/** Duration of a page turn, and of the pause after it, in milliseconds. */
const TURNS = 300
const LOOK = 800
/** Milliseconds that the app waits after a tap for the second tap of a double tap. */
const DOUBLE_TAP = 240

/** Returns the milliseconds from lifting the finger until the text of the next story is readable. */
async function timeToText(page: Page, {x, y}: {x: number; y: number}) {
  await page.evaluate(() => {
    const isReadable = (frame: HTMLIFrameElement) => {
      const text = frame.contentDocument
      const {left, width} = frame.getBoundingClientRect()
      return !!text?.querySelector('.Text p') && text.fonts.status === 'loaded' && width > 0 && left === 0
    }
    window.timeToText = new Promise(resolve => {
      const begin = () => {
        const start = performance.now()
        const look = () => {
          const frames = [...document.querySelectorAll<HTMLIFrameElement>('[data-testid=PageSwiper] iframe')]
          if (frames.some(isReadable)) requestAnimationFrame(() => resolve(performance.now() - start))
          else requestAnimationFrame(look)
        }
        look()
      }
      addEventListener('pointerup', begin, {capture: true, once: true})
    })
  })
  await page.mouse.click(x, y)
  return page.evaluate(() => window.timeToText)
}

/** Baseline: returns the milliseconds until the same stored page is readable in a frame on an otherwise empty page. */
async function timeAlone(page: Page, url: string, address: string) {
  await page.goto(`${url}sandbox/`)
  await page.evaluate(source => {
    // The service worker asks the page about each frame. An immediate answer avoids its timeout.
    navigator.serviceWorker.addEventListener('message', ({ports}) => ports[0]?.postMessage(undefined))
    navigator.serviceWorker.startMessages()
    document.body.style.margin = '0'
    document.body.innerHTML = '<button style="width:200px;height:200px">Read</button>'
    document.querySelector('button')!.onclick = () => {
      const frame = `<iframe src="${source}" width="100%" height="800" style="border:0"></iframe>`
      document.body.innerHTML = `<div data-testid="PageSwiper">${frame}</div>`
    }
  }, address)
  return timeToText(page, {x: 100, y: 100})
}

/** Swipes through stories with a pause after each, and returns the frame times. */
async function readOn(page: Page, session: CDPSession, forward: boolean) {
  const frames: number[] = []
  for (let story = 0; story < SWIPES; story++) {
    const turn = () => swipe(session, forward).then(() => page.waitForTimeout(TURNS))
    frames.push(...(await framesDuring(page, turn)))
    await page.waitForTimeout(LOOK)
  }
  return frames
}

/**
 * Returns the size of the JavaScript heap in megabytes. Other browser memory isn't counted: it grows with the fonts of each
 * document, even without the app.
 */
async function measureHeap(session: CDPSession) {
  await session.send('HeapProfiler.collectGarbage')
  const {metrics} = await session.send('Performance.getMetrics')
  return (metrics.find(({name}) => name === 'JSHeapUsedSize')?.value ?? NaN) / 1e6
}

/** Measures opening and swiping stories of a downloaded edition. */
export default async function articles(): Promise<Measure[]> {
  process.env.DIST = await buildWeb()
  const application = await startApplication()
  const {page, context, open} = await application.reader()
  await context.addInitScript('globalThis.__name = value => value')
  await open()
  await application.passFirstStart(page)
  await page.waitForTimeout(1500)
  await open(`?applink=${encodeURIComponent('orbzkmzkq://openPublication?publication_id=7100')}`)
  await page.locator('[data-testid=Viewer-HeaderButtonSections]:not([disabled]):not([aria-disabled=true])').waitFor()
  await page.waitForTimeout(3000)

  const {x, y, width, height} = (await page.getByLabel('Page 1 of 24', {exact: true}).boundingBox())!
  const story = {x: x + width * 0.3, y: y + height * 0.55}
  const close = page.getByTestId('ArticleViewer-Close')
  const ours: number[] = []
  let address = ''
  for (let time = 0; time < TIMES; time++) {
    ours.push(await timeToText(page, story))
    address = await page
      .locator('[data-testid=PageSwiper] iframe')
      .first()
      .evaluate((frame: HTMLIFrameElement) => frame.src)
    await close.click()
    await close.waitFor({state: 'detached'})
    await page.waitForTimeout(500)
  }

  await page.evaluate(installInstrument)
  await timeToText(page, story)
  const session = await context.newCDPSession(page)
  await session.send('Performance.enable')
  const frames: number[] = []
  const memory: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    frames.push(...(await readOn(page, session, round % 2 === 0)))
    await page.waitForTimeout(1500)
    memory.push(await measureHeap(session))
  }

  const alone: number[] = []
  for (let time = 0; time < TIMES; time++) alone.push(await timeAlone(page, application.url, address))
  await application.stop()
  if (process.env.VERBOSE) console.log({ours, alone, memory})
  const late = frames.filter(time => time > 20).length
  return [
    {
      name: 'Time from tapping a story to its text, without the double-tap delay',
      value: median(ours) - DOUBLE_TAP,
      unit: 'ms',
      aim: Math.round(median(alone) + 100),
    },
    {name: '  the same page in a frame without the app', value: median(alone), unit: 'ms'},
    {name: 'Frames later than 20 ms while swiping between stories', value: (100 * late) / frames.length, unit: '%', aim: 5},
    {name: 'Memory after 50 stories, relative to the first ten', value: memory.at(-1)! / memory[0]!, unit: 'times', aim: 1.1},
  ]
}

declare global {
  interface Window {
    timeToText: Promise<number>
  }
}
