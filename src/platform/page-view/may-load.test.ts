import {expect, test, vi} from 'vitest'

import {system} from '#/platform/links.node'

import {mayLoad} from './may-load'

test.each([
  {address: 'https://quillet.invalid/', isPage: true, opened: []},
  {address: 'about:blank', isPage: true, opened: []},
  {address: 'sms:+441632960960', isPage: false, opened: ['sms:+441632960960']},
  {address: 'whatsapp://send?text=Read%20this', isPage: false, opened: ['whatsapp://send?text=Read%20this']},
  {address: 'javascript:alert(1)', isPage: false, opened: []},
])('$address is followed in the page, by another application, or not at all', async ({address, isPage, opened}) => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.spyOn(system, 'canOpen').mockReturnValue(false)
  system.opened.length = 0
  expect(mayLoad(address)).toBe(isPage)
  expect(system.opened).toEqual(opened)
})
