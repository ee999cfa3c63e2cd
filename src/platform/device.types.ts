import type {Unsubscribe} from './subscription'

export type WindowSize = {width: number; height: number}

export type Device = {
  system: 'ios' | 'android'
  systemVersion: string
  /** Android only. */
  apiLevel: number | null
  kind: 'phone' | 'tablet'
  isLargeScreen: boolean
  performanceClass: 'low' | 'medium' | 'high'
  isKindle: boolean
  isEmulator: boolean
  hasNotch: boolean
  hasDynamicIsland: boolean
  /** Stays the same over restarts. */
  uniqueId: string
  name: string
  model: string
  /** The maker's own code of the model. */
  modelId: string
  brand: string
  manufacturer: string
  /** Bytes. */
  totalMemory: number
  appVersion: string
  bundleId: string

  /** In layout points. */
  getWindowSize: () => WindowSize
  onWindowSizeChange: (listener: (size: WindowSize) => void) => Unsubscribe
  getUserAgent: () => Promise<string>
  /** Milliseconds since 1970. */
  getFirstInstallTime: () => Promise<number>
}
