import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import type {Measure} from './measure'
import {comparePageTurns, openTodaysEdition} from './page-turns'

/** Compares page turns with all analytics engines enabled and with all of them disabled. */
export default async function engines(): Promise<Measure[]> {
  const application = await startApplication(await buildWeb('build/showcase', 'showcase'))
  // Disables advertisements, because they would appear only after "Accept all" and distort the comparison.
  await application.remoteConfiguration({advertisements: ''})

  async function openEdition(answer: 'Accept all' | 'Reject all') {
    const {page, context, open} = await application.reader({size: 'tablet'})
    // Functions that run in the page contain calls of `__name()`, which tsx has inserted. This defines `__name()` in the page.
    await context.addInitScript('globalThis.__name = value => value')
    await open()
    await application.passShowcaseStart(page, {consent: answer})
    await openTodaysEdition(page)
    return page
  }

  const [told, silent] = await comparePageTurns(await openEdition('Accept all'), await openEdition('Reject all'))
  await application.stop()
  return [
    {name: 'Additional late frames with all analytics engines, in 24 page turns', value: told - silent, unit: 'frames', aim: 1},
    {name: '  late frames without analytics engines', value: silent, unit: 'frames'},
  ]
}
