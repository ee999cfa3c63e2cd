import {expect, test, vi} from 'vitest'

import {system} from '#/platform/links.node'

import {allowOrOpenInOtherApp, isCausedByUser} from './may-load'

test.each([
  {address: 'https://quillet.invalid/', isPage: true, opened: []},
  {address: 'about:blank', isPage: true, opened: []},
  {address: 'sms:+441632960960', isPage: false, opened: ['sms:+441632960960']},
  {address: 'whatsapp://send?text=Read%20this', isPage: false, opened: ['whatsapp://send?text=Read%20this']},
  {address: 'javascript:alert(1)', isPage: false, opened: []},
])('$address loads in the web view: $isPage', async ({address, isPage, opened}) => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.spyOn(system, 'canOpen').mockReturnValue(false)
  system.opened.length = 0
  expect(allowOrOpenInOtherApp(address)).toBe(isPage)
  expect(system.opened).toEqual(opened)
})

test.each([
  {who: 'a link in an iframe', request: {isTopFrame: false, navigationType: 'click'}, sinceTouch: Infinity, opens: true},
  {
    who: 'an iframe after a touch',
    request: {isTopFrame: false, navigationType: 'other'},
    sinceTouch: 1000,
    opens: true,
  },
  {
    who: 'an iframe without a touch',
    request: {isTopFrame: false, navigationType: 'other'},
    sinceTouch: 60_000,
    opens: false,
  },
  {who: 'the page itself', request: {isTopFrame: true, navigationType: 'other'}, sinceTouch: Infinity, opens: true},
])('$who is allowed to open another app: $opens', ({request, sinceTouch, opens}) => {
  vi.spyOn(console, 'warn').mockReturnValue()
  system.opened.length = 0
  expect(allowOrOpenInOtherApp('sms:1', undefined, isCausedByUser(request, Date.now() - sinceTouch))).toBe(false)
  expect(system.opened).toEqual(opens ? ['sms:1'] : [])
})
