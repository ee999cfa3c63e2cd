import {existsSync, readFileSync} from 'node:fs'

import {getConfig} from 'expo/config'
import {expect, test, vi} from 'vitest'

import {vendorIds} from '#/advertising/consent/consent-settings'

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

test.each(titles)('each analytics engine of %s can be consented to', async title => {
  const {analytics} = (await import(`./${title}/config.ts`)).config
  const ids = {...vendorIds, ...analytics.consentVendorIds}
  expect(analytics.engines.filter((name: string) => !(name in ids))).toEqual([])
})

test('phones know the links of an application by its client and brand', async () => {
  vi.stubEnv('CLIENT', 'ABC')
  vi.stubEnv('BRAND', 'ABX')
  vi.resetModules()
  const {APP_DEEPLINK_URL_PREFIX} = await import('#/core/constants')
  expect(getConfig('.').exp.scheme).toEqual([APP_DEEPLINK_URL_PREFIX.replace('://', '')])
})
