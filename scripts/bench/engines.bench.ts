import type {Page} from 'playwright-core'

import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import type {Measure} from './measure'

const ROUNDS = 5
const PAGES = 12

/** Notes how many frames came later than every second one would. */
const watchFrames = () => {
  const frames = {late: 0}
  let last = performance.now()
  const look = (now: number) => {
    if (now - last > 34) frames.late++
    last = now
    requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
  Object.assign(window, {frames})
}

const countLateFrames = (page: Page) => page.evaluate(() => (window as unknown as {frames: {late: number}}).frames.late)

/** Turns to the twelfth page and back. */
async function turnPages(page: Page) {
  const before = await countLateFrames(page)
  for (const key of ['ArrowRight', 'ArrowLeft']) {
    for (let turn = 0; turn < PAGES; turn++) {
      await page.keyboard.press(key)
      await page.waitForTimeout(500)
    }
    await page.getByLabel(`Page ${key === 'ArrowRight' ? PAGES + 1 : 1} of 24`, {exact: true}).waitFor()
  }
  return (await countLateFrames(page)) - before
}

/** The title with every engine there is, beside the same title whose reader refused them all. */
export default async function engines(): Promise<Measure[]> {
  const application = await startApplication(await buildWeb('build/showcase', 'showcase'))

  async function openEdition(answer: string) {
    const {page, context, open} = await application.reader({size: 'tablet'})
    // The script compiler marks functions with this, also those that the browser is sent.
    await context.addInitScript('globalThis.__name = value => value')
    await open()
    await page.getByRole('button', {name: answer}).click()
    for (const choice of ['The Quillet', 'National']) {
      await page.getByRole('radio', {name: choice, exact: true}).click()
      await page.getByRole('button', {name: 'Continue'}).click()
    }
    await page.getByRole('button', {name: /^Today's Edition/}).click()
    await page.locator('[data-testid=Viewer-HeaderButtonSections]:not([disabled]):not([aria-disabled=true])').waitFor()
    await page.evaluate(watchFrames)
    return page
  }

  const readers = {told: await openEdition('Accept all'), silent: await openEdition('Reject all')}
  const counts = {told: [] as number[], silent: [] as number[]}
  for (let round = 0; round < ROUNDS; round++) {
    for (const reader of ['told', 'silent'] as const) {
      await readers[reader].bringToFront()
      counts[reader].push(await turnPages(readers[reader]))
    }
  }
  await application.stop()
  if (process.env.VERBOSE) console.log(counts)
  // Whatever else the machine does only adds to them.
  const [told, silent] = [Math.min(...counts.told), Math.min(...counts.silent)]
  return [
    {name: 'Late frames in 24 turned pages, all engines on above all refused', value: told - silent, unit: 'frames', aim: 1},
    {name: '  with all refused', value: silent, unit: 'frames'},
  ]
}
