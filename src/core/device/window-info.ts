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

const isLandscape = () => {
  const {width, height} = device.getWindowSize()
  return width > height
}

export const isLandscapeDevice = () => !lockOrientationToPortrait && isLandscape()

/** If the app is locked to portrait but the system reports a landscape window, width and height are swapped. */
export const getAppDimensions = () => {
  const {width, height} = device.getWindowSize()
  return lockOrientationToPortrait && isLandscape() ? {width: height, height: width} : {width, height}
}
