import {useEffect, useState} from 'react'

import {lockOrientationToPortrait} from '#/core/device/window-info'
import {EOrientation} from '#/core/device/screen-orientation'
import {appState} from '#/platform/app-state'
import {device} from '#/platform/device'

function getOrientation() {
  const {width, height} = device.getWindowSize()
  return !lockOrientationToPortrait && width >= height ? EOrientation.LANDSCAPE : EOrientation.PORTRAIT
}

/**
 * The orientation for the layout of the kiosk. Ignores window sizes that are reported while the app enters or leaves the
 * background.
 */
export function useOrientation() {
  const [orientation, setOrientation] = useState(getOrientation)
  useEffect(() => {
    const updateOrientation = () => {
      if (appState.getCurrent() === 'active') setOrientation(getOrientation())
    }
    const unsubscribers = [device.onWindowSizeChange(updateOrientation), appState.onChange(updateOrientation)]
    return () => unsubscribers.forEach(unsubscribe => unsubscribe())
  }, [])
  return orientation
}
