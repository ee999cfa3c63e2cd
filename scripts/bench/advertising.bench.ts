import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import type {Measure} from './measure'
import {compareTurnedPages, openTodaysEdition} from './turned-pages'

/** An edition with advertisements between its pages, beside the same one without. */
export default async function advertising(): Promise<Measure[]> {
  const application = await startApplication(await buildWeb())

  async function openEdition() {
    const {page, context, open} = await application.reader({size: 'tablet'})
    // The script compiler marks functions with this, also those that the browser is sent.
    await context.addInitScript('globalThis.__name = value => value')
    await open()
    await application.passFirstStart(page)
    await page.getByRole('tab', {name: 'Newspaper'}).click()
    await openTodaysEdition(page)
    // The last advertisement has come.
    await page.waitForTimeout(10_000)
    return page
  }

  const withThem = await openEdition()
  await application.remoteConfiguration({advertisements: ''})
  const [between, without] = await compareTurnedPages(withThem, await openEdition())
  await application.stop()
  return [
    {name: 'Late frames in 24 turned pages, with advertisements above without', value: between - without, unit: 'frames', aim: 1},
    {name: '  without', value: without, unit: 'frames'},
  ]
}
