import {setTimeout as wait} from 'node:timers/promises'

import type {System} from '../../e2e/phone/host'
import {createPhone} from '../../e2e/phone/phone'
import {startSandbox} from '../../sandbox/server'
import {run} from '../run'
import type {Measure} from './measure'

const FOLDER = 'build/phones'
/** Long beside what this machine does meanwhile: calls that don't wait for one another are then under way together. */
const ANSWER_TIME = 30
/** What waits until the first screen stands is done by then. */
const REST = 5000
const TODAY = /^Today's Edition/

/** With an edition on the device, since most starts have one. */
async function measure(system: System, url: string) {
  const phone = createPhone(system, FOLDER, url)
  for (const step of ['Accept all', 'Continue', 'More', 'Newspaper']) await phone.tap(step)
  await phone.see(TODAY)
  await wait(REST)
  const before = phone.costs()
  await phone.tap(TODAY)
  await phone.seePage(1)
  const {filesRun} = phone.costs()
  await phone.waitForRequest(/Confirm_Download$/)
  const {commits} = phone.costs()
  phone.end()
  return {commits: commits - before.commits, filesRun: filesRun - before.filesRun}
}

/** Of the second start: the first one asks the reader first. */
async function countCallsToTabs(system: System, url: string) {
  const phone = createPhone(system, FOLDER, url, {answerTime: ANSWER_TIME})
  await phone.tap('Accept all')
  await phone.tap('Continue')
  await phone.see('More')
  await wait(REST)
  phone.restart()
  await phone.see('More')
  const {callsInRow} = phone.costs()
  phone.end()
  return callsInRow
}

/** On both simulated phones, of which the slower one counts. */
export default async function phone(): Promise<Measure[]> {
  await run('npm run -s bundles', {quiet: true})
  const publisher = await startSandbox()
  const [calls, editions] = [[], []] as [number[], Awaited<ReturnType<typeof measure>>[]]
  for (const system of ['android', 'ios'] as const) {
    calls.push(await countCallsToTabs(system, publisher.url))
    editions.push(await measure(system, publisher.url))
  }
  await publisher.close()
  const most = (figure: keyof (typeof editions)[number]) => Math.max(...editions.map(one => one[figure]))
  return [
    {name: 'Phones: native calls in a row before the tabs', value: Math.max(...calls), unit: 'calls', aim: 8},
    {name: 'Phones: commits of the screen while an edition arrives', value: most('commits'), unit: 'commits', aim: 45},
    {
      name: 'Phones: files that first run between a tap on an edition and its page',
      value: most('filesRun'),
      unit: 'files',
      aim: 300,
    },
  ]
}
