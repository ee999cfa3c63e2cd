import {device} from '#/platform/device'
import {files} from '#/platform/files'

export const isIos = () => device.system === 'ios'
export const isAndroid = () => device.system === 'android'
export const isAndroid15Plus = () => isAndroid() && (device.apiLevel ?? 0) >= 35

export const isTablet = () => device.kind === 'tablet'
export const isDeviceLargeScreen = () => device.isLargeScreen

export const isLowEnd = () => device.performanceClass === 'low'
export const isHighEnd = () => device.performanceClass === 'high'

/** Device type as the backend names it. */
export const getDeviceFamily = () => (device.isKindle ? 'kindle' : device.kind)

/** Since Android 12, lists stretch when they are scrolled past their end. This would distort tab strips. */
export const getOverScrollMode = () => (isAndroid() && (device.apiLevel ?? 0) >= 31 ? 'never' : 'auto')

export const getFreeDiskStorage = () => files.getFreeSpace()
