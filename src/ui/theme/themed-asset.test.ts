import {expect, test} from 'vitest'

import {resolveThemedAsset} from './themed-asset'

const byMode = {light: 'day.png', dark: '', default: 'any.png'}

test.each([
  [undefined, undefined],
  ['onboardingReplica.png', 'onboardingReplica.png'],
  [byMode, 'day.png'],
  [{phone: 'small.png', tablet: byMode}, 'small.png'],
  [{phone: byMode, tablet: 'large.png'}, 'day.png'],
])('%j gives %s on a light phone', (asset, name) => {
  expect(resolveThemedAsset(asset, 'light')).toBe(name && `asset:/custom/${name}`)
})

test('a mode without a picture takes the common one', () => {
  expect(resolveThemedAsset(byMode, 'dark')).toBe('asset:/custom/any.png')
})
