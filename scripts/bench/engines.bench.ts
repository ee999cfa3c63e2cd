import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {type Measure, median} from './measure'

const ROUNDS = 5
const PAGES = 12
/** Of a page that is turned every half second. */
const PAUSE = 500

/** Turns pages and counts the frames that came late, while the browser has time to draw each of them. */
const countLateFrames = async ({pages, pause}: {pages: number; pause: number}) => {
  let late = 0
  let last = performance.now()
  let isOver = false
  const look = (now: number) => {
    if (now - last > 34) late++
    last = now
    if (!isOver) requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
  const press = (key: string) => document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', {key, bubbles: true}))
  for (let turn = 0; turn < pages * 2; turn++) {
    press(turn < pages ? 'ArrowRight' : 'ArrowLeft')
    await new Promise(resolve => setTimeout(resolve, pause))
  }
  isOver = true
  return late
}

/** The title with every engine there is, beside the same title whose reader refused them all. */
export default async function engines(): Promise<Measure[]> {
  const application = await startApplication(await buildWeb('build/showcase', 'showcase'))

  async function openEdition(answer: string) {
    const {page, context, open} = await application.reader({size: 'tablet'})
    await context.addInitScript('globalThis.__name = value => value')
    await open()
    await page.getByRole('button', {name: answer}).click()
    for (const choice of ['The Quillet', 'National']) {
      await page.getByText(choice, {exact: true}).last().click()
      await page.getByRole('button', {name: 'Continue'}).click()
    }
    await page.getByRole('button', {name: /^Today's Edition/}).click()
    await page.locator('[data-testid=Viewer-HeaderButtonSections]:not([disabled]):not([aria-disabled=true])').waitFor()
    await page.waitForTimeout(2000)
    return page
  }

  const told = await openEdition('Accept all')
  const refused = await openEdition('Reject all')
  const [withEngines, without]: [number[], number[]] = [[], []]
  for (let round = 0; round < ROUNDS; round++) {
    withEngines.push(await told.evaluate(countLateFrames, {pages: PAGES, pause: PAUSE}))
    without.push(await refused.evaluate(countLateFrames, {pages: PAGES, pause: PAUSE}))
  }
  await application.stop()
  if (process.env.VERBOSE) console.log({withEngines, without})
  return [
    {
      name: 'Late frames in 24 turned pages, all engines on above all refused',
      value: median(withEngines) - median(without),
      unit: 'frames',
      aim: 1,
    },
    {name: 'Late frames in 24 turned pages, all refused', value: median(without), unit: 'frames'},
  ]
}
