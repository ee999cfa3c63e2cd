import {afterAll, beforeAll, test} from 'vitest'

import {type Sandbox, startSandbox} from '../sandbox/server'
import {createPhone} from './phone/phone'

let publisher: Sandbox
beforeAll(async () => void (publisher = await startSandbox()))
afterAll(() => publisher.close())

const back = 'Tap me to go back to the kiosk screen'
/** Settings, each with a text that only it shows. */
const panes = {
  'Manage account': 'Log in',
  Notifications: 'Top stories',
  Display: 'Text size',
  'Automatic download': /^Mobile data/,
  'Manage editions': 'Remove all editions',
  'Help & support': 'Report an issue',
  'Send feedback': 'Send us feedback',
  About: 'Version number:',
}

test.concurrent.for([
  {system: 'android', window: 'small', leavePane: [back]},
  // Here the menu stays beside its panes.
  {system: 'ios', window: 'tablet', leavePane: []},
] as const)('$system, $window: every screen can be seen, read and pressed', async ({system, window, leavePane}, {expect}) => {
  const phone = createPhone(system, 'build/phones', publisher.url, {window})
  /** Goes to the screen that shows this, and looks until it has come to rest. */
  const visit = async (shown: string | RegExp, ...taps: string[]) => {
    for (const each of taps) await phone.tap(each)
    await phone.see(shown)
    await expect.poll(phone.faults, {message: `Where ${shown} is shown`, timeout: 3000}).toEqual([])
  }

  await visit('Continue', 'Accept all')
  await visit('TV guide', 'Continue', 'More')
  await visit(/^The morning boat/, 'Newsletters')
  await visit('Credits', 'More', 'Settings')
  for (const [pane, shown] of Object.entries(panes)) {
    await visit(shown, pane)
    for (const each of leavePane) await phone.tap(each)
  }
  await visit(/^Today's Edition/, back, 'Newspaper')
  await visit(/^Great Railway Journeys/, 'Tap me to open the archive')
  expect(phone.problems()).toEqual([])
  phone.end()
})
