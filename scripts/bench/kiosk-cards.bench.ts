import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {watchCards} from './drawn-cards'
import type {Measure} from './measure'

declare const drawnCards: string[][]

/** Counts how often publication cards render while an edition is downloaded and the kiosk is visible. */
export default async function kioskCards(): Promise<Measure[]> {
  process.env.DIST = await buildWeb()
  const app = await startApplication()
  const {page, context, open} = await app.reader({size: 'landscape'})
  // Functions that run in the page contain calls of `__name()`, which tsx has inserted. This defines `__name()` in the page.
  await context.addInitScript('globalThis.__name = value => value')
  await context.addInitScript(watchCards)
  await open()
  await app.passFirstStart(page)
  await page.getByRole('tab', {name: 'Newspaper'}).click()
  await page.getByRole('heading', {name: 'Recent editions'}).waitFor()
  await page.waitForTimeout(2000)

  await app.faults([{path: '/storage/', delayMs: 100, times: 0}])
  const card = page.getByTestId('PublicationCard').last().locator('..')
  await card.getByRole('button', {name: 'Download'}).click()
  await card.getByRole('button', {name: 'Cancel the download'}).waitFor()
  await page.evaluate(() => void drawnCards.splice(0))
  await page.getByTestId('HeaderButton-Back').waitFor()
  const counts = await page.evaluate(() => drawnCards.map(cards => cards.length))
  await app.stop()
  return [
    {name: 'React commits that render publication cards during a download', value: counts.length, unit: ''},
    {name: 'Cards that render in one commit, at most', value: Math.max(...counts), unit: 'cards', aim: 1},
  ]
}
