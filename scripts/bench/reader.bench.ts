import type {BrowserContext, Page} from 'playwright-core'

import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {type Measure, measureInTurns} from './measure'

/** Presses something, and gives the milliseconds until a page's picture stands in the view. */
const timeToFirstPage = (page: Page, trigger: string) =>
  page.evaluate(
    selector =>
      new Promise<number>((resolve, reject) => {
        setTimeout(() => reject(new Error('No page came')), 10_000)
        const isShown = (picture: HTMLImageElement | HTMLCanvasElement) => {
          const {x, width} = picture.getBoundingClientRect()
          const pixels = 'naturalWidth' in picture ? picture.naturalWidth : picture.width
          return pixels > 400 && width > innerWidth / 2 && x >= 0 && x < innerWidth
        }
        const start = performance.now()
        document.querySelector<HTMLElement>(selector)!.click()
        const look = () => {
          const pictures = [...document.querySelectorAll<HTMLImageElement | HTMLCanvasElement>('[role=group] :is(img, canvas)')]
          if (pictures.some(isShown)) requestAnimationFrame(() => resolve(performance.now() - start))
          else requestAnimationFrame(look)
        }
        look()
      }),
    trigger,
  )

/** The same pages on a plain page, one picture under the other. */
async function timePlainPage(context: BrowserContext, url: string, addresses: string[]) {
  const page = await context.newPage()
  await page.goto(`${url}sandbox/`)
  await page.evaluate(sources => {
    document.body.innerHTML = '<button>Read</button>'
    document.querySelector('button')!.onclick = () => {
      const pictures = sources.map(source => `<img src="${source}" width="100%">`)
      document.body.innerHTML = `<div role="group">${pictures.join('')}</div>`
    }
  }, addresses)
  const time = await timeToFirstPage(page, 'button')
  await page.close()
  return time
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

  const previews = (await application.requests()).map(({path}) => path).filter(path => path.includes('/previews/LARGE/'))
  const timeOurs = async () => {
    await page.getByRole('button', {name: 'Tap me to go back to the kiosk'}).click()
    await page.getByRole('group').waitFor({state: 'detached'})
    await page.waitForTimeout(500)
    return timeToFirstPage(page, '[aria-label^="Today\'s Edition"]')
  }
  const {ours, ratio} = await measureInTurns(timeOurs, () => timePlainPage(context, application.url, previews))
  await application.stop()
  return [
    {
      name: 'From the tap on the card to the first page, beside a plain page of pictures',
      value: ratio,
      unit: 'times',
      aim: 1.5,
    },
    {name: '  in itself', value: ours, unit: 'ms'},
  ]
}
