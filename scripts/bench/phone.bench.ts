import {setTimeout as wait} from 'node:timers/promises'

import type {System} from '../../e2e/phone/host'
import {createPhone} from '../../e2e/phone/phone'
import {startSandbox} from '../../sandbox/server'
import {run} from '../run'
import type {Measure} from './measure'

const FOLDER = 'build/phones'
/**
 * Delay of each native call in milliseconds. It is much longer than the app's own work, so calls that don't depend on each other
 * overlap.
 */
const ANSWER_TIME = 30
/** Pause in milliseconds, during which the app completes the tasks that it has deferred at launch. */
const REST = 5000
const TODAY = /^Today's Edition/

/** Counts React commits and executed modules while an edition is opened. */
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

/**
 * Counts the native calls that have to wait for each other before the tabs appear. Measures the second launch, because the first
 * one requires user input.
 */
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

/** Measures a simulated Android phone and a simulated iPhone, and reports the higher values. */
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
    {name: 'Phones: consecutive native calls before the tabs appear', value: Math.max(...calls), unit: 'calls', aim: 8},
    {name: 'Phones: React commits while an edition is downloaded', value: most('commits'), unit: 'commits', aim: 45},
    {
      name: 'Phones: modules that are executed between tapping an edition and its page',
      value: most('filesRun'),
      unit: 'files',
      aim: 300,
    },
  ]
}
