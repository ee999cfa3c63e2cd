import {afterAll, beforeAll, test} from 'vitest'

import {type Sandbox, startSandbox} from '../sandbox/server'
import {createPhone} from './phone/phone'

let publisher: Sandbox
beforeAll(async () => {
  publisher = await startSandbox()
  const picture = `${publisher.url}site/pictures/bench-map-medium.jpg`
  const body = JSON.stringify([
    {Id: 'quiz', Title: 'A quiz for the long evenings', Body: 'Is it true? '.repeat(20), ImageUrl: picture},
  ])
  await fetch(`${publisher.url}sandbox/push/in-app`, {method: 'PUT', headers: {'content-type': 'application/json'}, body})
})
afterAll(() => publisher.close())

const back = 'Tap me to go back to the kiosk screen'
/** The settings panes, each with a text that appears only in this pane. */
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
  // On a tablet the menu stays visible beside the panes.
  {system: 'ios', window: 'tablet', leavePane: []},
] as const)('$system, $window: every screen is visible, readable and usable', async ({system, window, leavePane}, {expect}) => {
  const phone = createPhone(system, 'build/phones', publisher.url, {window})
  /** Opens the screen that shows this text, and checks it once its animations have ended. */
  const visit = async (shown: string | RegExp, ...taps: (string | RegExp)[]) => {
    for (const each of taps) await phone.tap(each)
    await phone.see(shown)
    await expect.poll(phone.faults, {message: `Faults on the screen with ${shown}`, timeout: 3000}).toEqual([])
  }

  await visit('Continue', 'Accept all')
  await visit(/^A quiz/, 'Continue')
  await phone.tap('Close')
  // Starts a track to open the mini player, which must not cover the end of a list. All following screens are checked with the
  // player open.
  const track = {id: 'clock', title: 'The moss clock', url: `${publisher.url}site/sounds/moss-clock.wav`}
  await phone.post('AUDIO_PLAYER_SET_QUEUE', {tracks: [track]})
  await phone.see(track.title)
  await visit('TV guide', 'More')
  await visit(/^The morning boat/, 'Newsletters')
  await visit(/^Today's Edition/, 'More', 'Newspaper')
  await visit('1 of 4', /^Today's Edition/)
  for (const next of ['2 of 4', '3 of 4', '4 of 4', 'Printed pages']) await visit(next, 'Continue')
  // In portrait, a printed edition shows single pages, even though the audio player reduces the height.
  await phone.swipe('Printed pages', -300)
  await phone.see('2 of 24')
  await phone.tap(/^Editions/)
  await visit(/^Great Railway Journeys/, 'Tap me to open the archive')
  await visit('Remove 1 download', 'Downloaded', 'Edit', 'Select All')
  await visit('Credits', 'More', 'Settings')
  await phone.tap('Tap me to pause the media')
  await phone.tap('Tap me to open/close the voice over menu')
  for (const [pane, shown] of Object.entries(panes)) {
    await visit(shown, pane)
    for (const each of leavePane) await phone.tap(each)
  }
  expect(phone.problems()).toEqual([])
  phone.end()
})
