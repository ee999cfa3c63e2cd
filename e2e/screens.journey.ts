import {afterAll, beforeAll, test} from 'vitest'

import {type Sandbox, startSandbox} from '../sandbox/server'
import {createPhone} from './phone/phone'

let publisher: Sandbox
beforeAll(async () => void (publisher = await startSandbox()))
afterAll(() => publisher.close())

const back = 'Tap me to go back to the kiosk screen'
/** What the reader taps, and what the screen that opens then shows. */
const walk: [taps: string[], shown: string | RegExp][] = [
  [['Accept all'], 'Continue'],
  [['Continue', 'More'], 'TV guide'],
  [['Newsletters'], /^The morning boat/],
  [['More', 'Settings'], 'Credits'],
  [['Manage account'], 'Log in'],
  [[back, 'Notifications'], 'Top stories'],
  [[back, 'Display'], 'Text size'],
  [[back, 'Automatic download'], /^Mobile data/],
  [[back, 'Manage editions'], 'Remove all editions'],
  [[back, 'Help & support'], 'Report an issue'],
  [[back, 'Send feedback'], 'Send us feedback'],
  [[back, 'About'], 'Version number:'],
  [[back, back, 'Newspaper'], /^Today's Edition/],
  [['Tap me to open the archive'], /^Great Railway Journeys/],
]

test.concurrent.for([
  {system: 'android', window: 'small'},
  {system: 'ios', window: 'tablet'},
] as const)('$system, $window: every screen can be seen, read and pressed', async ({system, window}, {expect}) => {
  const phone = createPhone(system, 'build/phones', publisher.url, {window})
  for (const [taps, shown] of walk) {
    for (const each of taps) await phone.tap(each)
    await phone.see(shown)
    // A screen comes in from the side.
    await expect.poll(phone.faults, {message: `Where ${shown} is shown`, timeout: 3000}).toEqual([])
  }
  expect(phone.problems()).toEqual([])
  phone.end()
})
