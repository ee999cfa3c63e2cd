import {expect, test} from 'vitest'

import {buildSettings} from '#/platform/build-settings'

import {config} from './plain/config'

const site = new URL('/site', buildSettings.API_ENDPOINT).href

test.each([
  ['', true],
  ['/', true],
  ['/latest/', true],
  ['?page=2', true],
  ['#top', true],
  ['-letter', false],
  ['letter/', false],
])('the address of the web site, followed by "%s", opens in the app: %s', (rest, isInside) => {
  const {includeRegex = ''} = config.linking!.webviewUrlConfig!
  expect(new RegExp(includeRegex).test(site + rest)).toBe(isInside)
})

test('a forged address of the web site opens in a browser', () => {
  const {includeRegex = ''} = config.linking!.webviewUrlConfig!
  expect(new RegExp(includeRegex).test(site.replace('.', '-'))).toBe(false)
})
