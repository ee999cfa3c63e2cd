import type {Device, WindowSize} from './device.types'
import {createEmitter} from './subscription'

const sizeChanges = createEmitter<WindowSize>()
let windowSize: WindowSize = {width: 400, height: 800}

export const setWindowSize = (size: WindowSize) => {
  windowSize = size
  sizeChanges.emit(size)
}

/** Tests may assign other values. */
export const device: Device = {
  system: 'android',
  systemVersion: '15',
  apiLevel: 35,
  kind: 'phone',
  isLargeScreen: false,
  performanceClass: 'high',
  isKindle: false,
  isEmulator: false,
  hasNotch: false,
  hasDynamicIsland: false,
  uniqueId: '0123456789abcdef',
  name: 'Test phone',
  model: 'Test phone',
  modelId: 'test-1',
  brand: 'Test',
  manufacturer: 'Test',
  totalMemory: 8 * 1024 ** 3,
  appVersion: '10.84.10',
  bundleId: 'invalid.quillet.reader',
  getWindowSize: () => windowSize,
  onWindowSizeChange: sizeChanges.subscribe,
  getUserAgent: async () => 'Node',
  getFirstInstallTime: async () => Date.UTC(2024, 0, 1),
}
