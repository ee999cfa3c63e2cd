import Constants from 'expo-constants'

import type {Device} from './device.types'
import {createUuid} from './uuid'

const address = new URLSearchParams(window.location.search)
const isIos = address.get('system') === 'ios'

const getWindowSize = () => ({width: window.innerWidth, height: window.innerHeight})

const getKind = () => {
  const forced = address.get('device')
  if (forced === 'phone' || forced === 'tablet') return forced
  const {width, height} = getWindowSize()
  return Math.min(width, height) >= 600 ? 'tablet' : 'phone'
}

/**
 * Returns the stored value or stores a new one. If local storage is blocked, as in some private windows, the value lasts until
 * the page is closed.
 */
const keep = (key: string, create: () => string) => {
  const created = create()
  try {
    const stored = localStorage.getItem(key)
    if (stored) return stored
    localStorage.setItem(key, created)
  } catch {
    return created
  }
  return created
}

const gigabytes = (navigator as {deviceMemory?: number}).deviceMemory ?? 8
const kind = getKind()
const installed = keep('device-first-install', () => String(Date.now()))

export const device: Device = {
  system: isIos ? 'ios' : 'android',
  systemVersion: isIos ? '18.0' : '15',
  apiLevel: isIos ? null : 35,
  kind,
  isLargeScreen: kind === 'tablet',
  performanceClass: gigabytes <= 2 ? 'low' : 'high',
  isKindle: false,
  isEmulator: false,
  hasNotch: false,
  hasDynamicIsland: false,
  uniqueId: keep('device-id', createUuid),
  name: 'Browser',
  model: 'Browser',
  modelId: 'browser',
  brand: 'Browser',
  manufacturer: 'Browser',
  totalMemory: gigabytes * 1024 ** 3,
  appVersion: Constants.expoConfig?.version ?? '',
  bundleId: Constants.expoConfig?.slug ?? '',
  getWindowSize,
  onWindowSizeChange: listener => {
    const report = () => listener(getWindowSize())
    window.addEventListener('resize', report)
    return () => window.removeEventListener('resize', report)
  },
  getUserAgent: async () => navigator.userAgent,
  getFirstInstallTime: async () => Number(installed),
}
