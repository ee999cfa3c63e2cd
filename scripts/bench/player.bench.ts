import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {watchCards} from './drawn-cards'
import type {Measure} from './measure'

declare const drawnComponents: number[]

const LISTENS_FOR = 5000

/** Counts how many components render while a podcast plays. Only the progress bar of the mini player should render. */
export default async function player(): Promise<Measure[]> {
  process.env.DIST = await buildWeb()
  const app = await startApplication()
  const {page, context, open} = await app.reader()
  // Functions that run in the page contain calls of `__name()`, which tsx has inserted. This defines `__name()` in the page.
  await context.addInitScript('globalThis.__name = value => value')
  await context.addInitScript(watchCards)
  await open()
  await app.passFirstStart(page)
  await page.getByRole('tab', {name: 'More'}).click()
  await page.getByText('Podcasts').first().click()
  const podcasts = page.frameLocator('iframe[title="Podcasts"]')
  await podcasts.getByRole('button', {name: 'Play What the moss remembers', exact: true}).click()
  await page.getByTestId('MiniPlayer').waitFor()
  await page.waitForTimeout(3000)

  await page.evaluate(() => void drawnComponents.splice(0))
  await page.waitForTimeout(LISTENS_FOR)
  const counts = await page.evaluate(() => drawnComponents)
  await app.stop()
  return [
    {name: 'React commits per second while a podcast plays', value: (counts.length * 1000) / LISTENS_FOR, unit: '', aim: 6},
    {name: 'Components that render in one commit, at most', value: Math.max(...counts), unit: '', aim: 12},
  ]
}
