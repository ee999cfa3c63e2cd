import {expect, test} from 'vitest'

import {resolveThemedAsset} from './themed-asset'

const byMode = {light: 'day.png', dark: '', default: 'any.png'}

test.each([
  [undefined, undefined],
  ['onboardingReplica.png', 'onboardingReplica.png'],
  [byMode, 'day.png'],
  [{phone: 'small.png', tablet: byMode}, 'small.png'],
  [{phone: byMode, tablet: 'large.png'}, 'day.png'],
])('resolves the image %j to %s on a phone in light mode', (asset, name) => {
  expect(resolveThemedAsset(asset, 'light')).toBe(name && `asset:/custom/${name}`)
})

test('uses the default image if there is none for the current colour mode', () => {
  expect(resolveThemedAsset(byMode, 'dark')).toBe('asset:/custom/any.png')
})
