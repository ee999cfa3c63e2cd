import {existsSync, readFileSync} from 'node:fs'

import {getConfig} from 'expo/config'
import {expect, test, vi} from 'vitest'

import {titles} from './all-titles'

test.each(titles)('what phones are told of %s fits its configuration', async title => {
  const build = JSON.parse(readFileSync(`titles/${title}/build.json`, 'utf8'))
  const {config} = await import(`./${title}/config.ts`)
  expect(config.useGeolocation ?? false).toBe(build.useGeolocation)
  const prefixes = [config.externalAuth?.prefix, config.linking?.customDeeplinkPrefix]
  expect(prefixes).toEqual([build.signInPrefix, build.linkPrefix])
  const files = [build.icon, build.iconLetter, build.splashLogo, build.loadingLogo, build.fonts]
  expect(files.filter(file => !existsSync(file))).toEqual([])
})

test.each(titles)('%s asks for consent in its own name, and for each of its analytics engines', async title => {
  const {analytics, consent} = (await import(`./${title}/config.ts`)).config
  expect(consent.property).toMatchObject({accountId: expect.any(Number), propertyName: expect.stringMatching(/./)})
  expect((analytics?.engines ?? []).filter((name: string) => !(name in consent.vendorIds))).toEqual([])
})

test('phones know the links of an application by its client and brand', async () => {
  vi.stubEnv('CLIENT', 'ABC')
  vi.stubEnv('BRAND', 'ABX')
  vi.resetModules()
  const {APP_DEEPLINK_URL_PREFIX} = await import('#/core/constants')
  expect(getConfig('.').exp.scheme).toEqual([APP_DEEPLINK_URL_PREFIX.replace('://', '')])
})
