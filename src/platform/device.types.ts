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
  /** Persists across restarts. */
  uniqueId: string
  name: string
  model: string
  /** The manufacturer's model code, such as "iPhone17,1". */
  modelId: string
  brand: string
  manufacturer: string
  /** In bytes. */
  totalMemory: number
  appVersion: string
  bundleId: string

  /** In density-independent pixels. */
  getWindowSize: () => WindowSize
  onWindowSizeChange: (listener: (size: WindowSize) => void) => Unsubscribe
  getUserAgent: () => Promise<string>
  /** A timestamp in milliseconds. */
  getFirstInstallTime: () => Promise<number>
}
