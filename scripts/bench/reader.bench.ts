import type {BrowserContext, Page} from 'playwright-core'

import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {type Measure, measureInTurns} from './measure'

/** Of a finger: what is pressed may get ready meanwhile. */
const LENGTH_OF_TAP = 80

/** Taps something, and gives the milliseconds from the lifting of the finger until a page's picture stands in the view. */
async function timeToFirstPage(page: Page, trigger: string) {
  const time = page.evaluate(
    () =>
      new Promise<number>((resolve, reject) => {
        setTimeout(() => reject(new Error('No page came')), 10_000)
        const isShown = (picture: HTMLImageElement | HTMLCanvasElement) => {
          const {x, width} = picture.getBoundingClientRect()
          const pixels = 'naturalWidth' in picture ? picture.naturalWidth : picture.width
          return pixels > 400 && width > innerWidth / 2 && x >= 0 && x < innerWidth
        }
        const follow = ({timeStamp}: Event) => {
          // An image knows its size before it has anything to show.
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

/** What went before still has things to finish. */
const REST = 500

/**
 * The same picture on a page without anything else, from a new address each time: like that of the edition it is read and
 * decoded anew. Further pictures would hold it up, and the more so the fewer cores there are.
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

/** From the tap on the card of an edition that is on the device. */
export default async function reader(): Promise<Measure[]> {
  process.env.DIST = await buildWeb()
  const application = await startApplication()
  const {page, context, open} = await application.reader()
  // The script compiler marks functions with this, also those that the browser is sent.
  await context.addInitScript('globalThis.__name = value => value')
  await open()
  await application.passFirstStart(page)
  await page.getByRole('tab', {name: 'More'}).click()
  await page.getByText('Newspaper', {exact: true}).click()
  await page.getByRole('button', {name: /^Today's Edition/}).click()
  await page.locator('[data-testid=Viewer-HeaderButtonSections]:not([disabled]):not([aria-disabled=true])').waitFor()

  const firstPage = (await application.requests()).find(({path}) => path.includes('/previews/LARGE/'))!.path
  // Without a touch: after one, browsers put off for seconds what can wait, and it would come while the edition opens.
  const goBack = async () => {
    await page.getByRole('button', {name: 'Tap me to go back to the kiosk'}).evaluate((button: HTMLElement) => button.click())
    await page.getByRole('group').waitFor({state: 'detached'})
  }
  await goBack()
  const timeOurs = async () => {
    await page.waitForTimeout(REST)
    const time = await timeToFirstPage(page, '[aria-label^="Today\'s Edition"]')
    // An open edition goes on drawing its pages, which would slow the plain one.
    await goBack()
    return time
  }
  const {ours, ratio} = await measureInTurns(timeOurs, await openPlainPage(context, application.url, firstPage))
  await application.stop()
  return [
    {
      name: 'From the tap on the card to the first page, beside its picture on a plain page',
      value: ratio,
      unit: 'times',
      aim: 1.5,
    },
    {name: '  in itself', value: ours, unit: 'ms'},
  ]
}
