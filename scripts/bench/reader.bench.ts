import type {BrowserContext, Page} from 'playwright-core'

import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {type Measure, measureAlternately} from './measure'

/** Milliseconds between touching and lifting the finger. The app may start to load the edition as soon as the card is touched. */
const LENGTH_OF_TAP = 80

/** Taps an element and returns the milliseconds from lifting the finger until the edition's first page is displayed. */
async function timeToFirstPage(page: Page, trigger: string) {
  const time = page.evaluate(
    () =>
      new Promise<number>((resolve, reject) => {
        setTimeout(() => reject(new Error('No page was displayed')), 10_000)
        const isShown = (picture: HTMLImageElement | HTMLCanvasElement) => {
          const {x, width} = picture.getBoundingClientRect()
          const pixels = 'naturalWidth' in picture ? picture.naturalWidth : picture.width
          return pixels > 400 && width > innerWidth / 2 && x >= 0 && x < innerWidth
        }
        const follow = ({timeStamp}: Event) => {
          // `naturalWidth` is set before the image is decoded, so this waits for `decode()`.
          const whenDrawn = async (picture: HTMLImageElement | HTMLCanvasElement) => {
            if ('decode' in picture) await picture.decode()
            requestAnimationFrame(() => resolve(performance.now() - timeStamp))
          }
          const look = () => {
            const pictures = [...document.querySelectorAll<HTMLImageElement | HTMLCanvasElement>('[role=group] :is(img, canvas)')]
            const shown = pictures.find(isShown)
            if (shown) void whenDrawn(shown)
            else requestAnimationFrame(look)
          }
          look()
        }
        addEventListener('click', follow, {capture: true, once: true})
      }),
  )
  await page.locator(trigger).first().click({delay: LENGTH_OF_TAP})
  return time
}

/** Pause in milliseconds, so that remaining work of the previous round doesn't slow down the next one. */
const REST = 500

/**
 * Baseline: measures how long the same image takes to appear on an otherwise empty page. Each round uses a new URL, so that the
 * browser reads and decodes the image again. The page has no other images, because their effect on the result would depend on the
 * number of cores.
 */
async function openPlainPage(context: BrowserContext, url: string, picture: string) {
  const page = await context.newPage()
  await page.goto(`${url}sandbox/`)
  let round = 0
  return async () => {
    await page.evaluate(source => {
      document.body.innerHTML = '<button>Read</button>'
      document.querySelector('button')!.onclick = () => {
        document.body.innerHTML = `<div role="group"><img src="${source}" width="100%"></div>`
      }
    }, `${picture}?round=${round++}`)
    await page.waitForTimeout(REST)
    return timeToFirstPage(page, 'button')
  }
}

/** Measures the time from tapping the card of a downloaded edition to its first page. */
export default async function reader(): Promise<Measure[]> {
  process.env.DIST = await buildWeb()
  const application = await startApplication()
  const {page, context, open} = await application.reader()
  // Functions that run in the page contain calls of `__name()`, which tsx has inserted. This defines `__name()` in the page.
  await context.addInitScript('globalThis.__name = value => value')
  await open()
  await application.passFirstStart(page)
  await page.getByRole('tab', {name: 'More'}).click()
  await page.getByText('Newspaper', {exact: true}).click()
  await page.getByRole('button', {name: /^Today's Edition/}).click()
  await page.locator('[data-testid=Viewer-HeaderButtonSections]:not([disabled]):not([aria-disabled=true])').waitFor()

  const firstPage = (await application.requests()).find(({path}) => path.includes('/previews/LARGE/'))!.path
  // Calls `click()` instead of tapping: after a tap, browsers postpone low-priority tasks by seconds. These tasks would then run
  // while the edition opens.
  const goBack = async () => {
    await page.getByRole('button', {name: 'Tap me to go back to the kiosk'}).evaluate((button: HTMLElement) => button.click())
    await page.getByRole('group').waitFor({state: 'detached'})
  }
  await goBack()
  const timeOurs = async () => {
    await page.waitForTimeout(REST)
    const time = await timeToFirstPage(page, '[aria-label^="Today\'s Edition"]')
    // An open edition continues to render pages. Closing it prevents this from slowing down the baseline measurement.
    await goBack()
    return time
  }
  const {ours, ratio} = await measureAlternately(timeOurs, await openPlainPage(context, application.url, firstPage))
  await application.stop()
  return [
    {
      name: 'Time from tapping a card to its first page, relative to the image alone',
      value: ratio,
      unit: 'times',
      aim: 1.5,
    },
    {name: '  absolute value', value: ours, unit: 'ms'},
  ]
}
