import {readFileSync} from 'node:fs'

import {expect, test} from 'vitest'

import {bundlePageSdk, target as pageSdk} from './build-page-sdk'
import {bundleServiceWorker, target as serviceWorker} from './build-service-worker'

test.each([
  ['page SDK', pageSdk, bundlePageSdk],
  ['service worker', serviceWorker, bundleServiceWorker],
])('the committed script of the %s is up to date with its sources', async (_name, file, bundle) =>
  expect(readFileSync(file, 'utf8')).toBe(await bundle()),
)
