import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import type {Measure} from './measure'
import {compareTurnedPages, openTodaysEdition} from './turned-pages'

/** The title with every engine there is, beside the same title whose reader refused them all. */
export default async function engines(): Promise<Measure[]> {
  const application = await startApplication(await buildWeb('build/showcase', 'showcase'))
  // They would stand between the pages of one reader only.
  await application.remoteConfiguration({advertisements: ''})

  async function openEdition(answer: 'Accept all' | 'Reject all') {
    const {page, context, open} = await application.reader({size: 'tablet'})
    // The script compiler marks functions with this, also those that the browser is sent.
    await context.addInitScript('globalThis.__name = value => value')
    await open()
    await application.passShowcaseStart(page, {consent: answer})
    await openTodaysEdition(page)
    return page
  }

  const [told, silent] = await compareTurnedPages(await openEdition('Accept all'), await openEdition('Reject all'))
  await application.stop()
  return [
    {name: 'Late frames in 24 turned pages, all engines on above all refused', value: told - silent, unit: 'frames', aim: 1},
    {name: '  with all refused', value: silent, unit: 'frames'},
  ]
}
