import {config} from '#/core/config/config'
import {device} from '#/platform/device'

import {isTablet} from './device-info'

const {lockOrientation} = config
export const lockOrientationToPortrait = isTablet() ? lockOrientation.tablet : lockOrientation.phone

export const isPortrait = () => {
  const {width, height} = device.getWindowSize()
  return height > width
}
export const getDeviceWidth = () => device.getWindowSize().width

const isWide = () => {
  const {width, height} = device.getWindowSize()
  return width > height
}

export const isLandscapeDevice = () => !lockOrientationToPortrait && isWide()

/** On a device that is locked to portrait, the height is always the longer side, even while the window is in landscape. */
export const getAppDimensions = () => {
  const {width, height} = device.getWindowSize()
  return lockOrientationToPortrait && isWide() ? {width: height, height: width} : {width, height}
}
