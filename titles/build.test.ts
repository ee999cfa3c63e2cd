import {existsSync, readFileSync} from 'node:fs'

import {expect, test} from 'vitest'

import {vendorIds} from '#/advertising/consent/consent-settings'

import {titles} from './all-titles'

test.each(titles)('what phones are told of %s fits its configuration', async title => {
  const build = JSON.parse(readFileSync(`titles/${title}/build.json`, 'utf8'))
  const {config} = await import(`./${title}/config.ts`)
  expect(config.useGeolocation ?? false).toBe(build.useGeolocation)
  const links = JSON.stringify(config.linking).match(/[a-z]+(?=:\/\/nav\/)/g)
  expect(new Set(links)).toEqual(new Set([build.scheme]))
  const files = [build.icon, build.iconLetter, build.splashLogo, build.loadingLogo, build.fonts]
  expect(files.filter(file => !existsSync(file))).toEqual([])
})

test.each(titles)('each analytics engine of %s can be consented to', async title => {
  const {analytics} = (await import(`./${title}/config.ts`)).config
  const ids = {...vendorIds, ...analytics.consentVendorIds}
  expect(analytics.engines.filter((name: string) => !(name in ids))).toEqual([])
})
