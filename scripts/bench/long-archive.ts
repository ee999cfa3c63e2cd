import {readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'

import type {BrowserContext, Page} from 'playwright-core'

const DAY = 24 * 60 * 60 * 1000

interface Lists {
  ContentPackages: Record<string, {ContentPackagePublicationDate: string; Publications: Record<string, object>}>
}

/** Extends the list to `count` editions, one per day, ending today. Each edition has its own cover. */
function stretch({ContentPackages}: Lists, count: number): Lists {
  const models = Object.values(ContentPackages)
  const editions = Array.from({length: count}, (_, index) => {
    const model = models[index % models.length]!
    const date = new Date(Date.now() - index * DAY).toISOString().slice(0, 10)
    const publication = {...Object.values(model.Publications)[0], ThumbnailPublicationPageId: 900_000 + index}
    const contentPackage = {
      ...model,
      ContentPackagePublicationDate: `${date}T00:00:00`,
      ContentPackagePublishTime: `${date}T03:30:00Z`,
      PublishStatus: 'OK',
      Publications: {[800_000 + index]: publication},
    }
    return [700_000 + index, contentPackage]
  })
  return {ContentPackages: Object.fromEntries(editions)}
}

const pages = path.join(import.meta.dirname, '../../sandbox/content/made/pages')
const covers = readdirSync(pages)
  .filter(file => /^(today|harbour|orchard|summit|lantern)-1-medium\.jpg$/.test(file))
  .map(file => readFileSync(path.join(pages, file)))

/** Makes the backend's publication lists return `count` editions. */
export async function publishEditions(context: BrowserContext, count: number) {
  // Functions that run in the page contain calls of `__name()`, which tsx has inserted. This defines `__name()` in the page.
  await context.addInitScript('globalThis.__name = value => value')
  await context.route(/GetPublicationList/, async route => {
    const reply = await route.fetch()
    await route.fulfill({response: reply, json: stretch((await reply.json()) as Lists, count)})
  })
  await context.route(/\/covers\//, route => {
    const id = Number(/-(\d+)\.jpg/.exec(route.request().url())?.[1] ?? 0)
    return route.fulfill({body: covers[id % covers.length], contentType: 'image/jpeg'})
  })
}

/** Baseline: replaces the page with a plain HTML list of `count` covers in two columns. */
export async function showPlainList(page: Page, count: number) {
  const sample = await page.locator('img[src*="preview-9"]').first().getAttribute('src')
  const images = Array.from(
    {length: count},
    (_, index) => `<img src="${sample!.replace(/\d+(?=\.jpg)/, String(900_000 + index))}">`,
  )
  await page.evaluate(
    html => (document.documentElement.innerHTML = html),
    [
      '<style>body{margin:0}div{height:100vh;overflow-y:auto}img{width:142px;height:190px;margin:22px 26px}</style>',
      `<div>${images.join('')}</div>`,
    ].join(''),
  )
  await page.waitForFunction(() => [...document.images].every(({complete}) => complete))
}

/** Frames that take longer than this, in milliseconds, count as late. */
const LATE = 20
const POINTS_PER_FRAME = 60

/** Scrolls the longest list on the page from top to bottom, and returns the percentage of late frames. */
export const scrollThrough = (page: Page) =>
  page.evaluate(
    async ({step, late}) => {
      const isList = (element: Element) => element.clientHeight > 300 && getComputedStyle(element).overflowY !== 'visible'
      const lists = [...document.querySelectorAll('div')].filter(isList)
      const list = lists.reduce((longest, next) => (next.scrollHeight > longest.scrollHeight ? next : longest))
      const nextFrame = () => new Promise<number>(requestAnimationFrame)
      list.scrollTop = 0
      for (let frame = 0; frame < 30; frame++) await nextFrame()
      const gaps: number[] = []
      let last = await nextFrame()
      while (list.scrollTop + list.clientHeight < list.scrollHeight - 2) {
        list.scrollTop += step
        const now = await nextFrame()
        gaps.push(now - last)
        last = now
      }
      return (100 * gaps.filter(gap => gap > late).length) / gaps.length
    },
    {step: POINTS_PER_FRAME, late: LATE},
  )
