import {readFileSync} from 'node:fs'

import {expect, test} from 'vitest'

import {bundlePageSdk, target} from './build-page-sdk'

test('the stored script is that of its sources', async () => expect(readFileSync(target, 'utf8')).toBe(await bundlePageSdk()))
