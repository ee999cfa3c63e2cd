import {expect, test, vi} from 'vitest'

const loadFor = async (kind: 'phone' | 'tablet') => {
  vi.resetModules()
  const fresh = await import('#/platform/device.node')
  Object.assign(fresh.device, {kind})
  return {...(await import('./window-info')), setWindowSize: fresh.setWindowSize}
}

test('locks a phone to portrait, even if its window is in landscape', async () => {
  const state = await loadFor('phone')
  state.setWindowSize({width: 800, height: 400})
  expect(state.lockOrientationToPortrait).toBe(true)
  expect(state.isLandscapeDevice()).toBe(false)
  expect(state.getAppDimensions()).toEqual({width: 400, height: 800})
})

test('follows the orientation of the window on a tablet', async () => {
  const state = await loadFor('tablet')
  state.setWindowSize({width: 1024, height: 768})
  expect(state.lockOrientationToPortrait).toBe(false)
  expect(state.isLandscapeDevice()).toBe(true)
  expect(state.getAppDimensions()).toEqual({width: 1024, height: 768})
  state.setWindowSize({width: 800, height: 800})
  expect(state.isLandscapeDevice()).toBe(false)
})
