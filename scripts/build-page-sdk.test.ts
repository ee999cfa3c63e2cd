import {readFileSync} from 'node:fs'

import {expect, test} from 'vitest'

import {bundlePageSdk, target} from './build-page-sdk'

test('the committed page SDK script is up to date with its sources', async () =>
  expect(readFileSync(target, 'utf8')).toBe(await bundlePageSdk()))
