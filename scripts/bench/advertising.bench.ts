import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import type {Measure} from './measure'
import {comparePageTurns, openTodaysEdition} from './page-turns'

/** Compares page turns in an edition with and without advertisements. */
export default async function advertising(): Promise<Measure[]> {
  const application = await startApplication(await buildWeb())

  async function openEdition() {
    const {page, context, open} = await application.reader({size: 'tablet'})
    // Functions that run in the page contain calls of `__name()`, which tsx has inserted. This defines `__name()` in the page.
    await context.addInitScript('globalThis.__name = value => value')
    await open()
    await application.passFirstStart(page)
    await page.getByRole('tab', {name: 'Newspaper'}).click()
    await openTodaysEdition(page)
    // Waits until the slowest advertisement has loaded.
    await page.waitForTimeout(10_000)
    return page
  }

  const withThem = await openEdition()
  await application.remoteConfiguration({advertisements: ''})
  const [between, without] = await comparePageTurns(withThem, await openEdition())
  await application.stop()
  return [
    {name: 'Additional late frames with advertisements, in 24 page turns', value: between - without, unit: 'frames', aim: 1},
    {name: '  late frames without advertisements', value: without, unit: 'frames'},
  ]
}
