import {Dimensions} from 'react-native'

import type {Orientation} from './orientation.types'

const loadScreenOrientation = () => import('expo-screen-orientation')

const getCurrent = () => {
  const {width, height} = Dimensions.get('window')
  return width > height ? 'landscape' : 'portrait'
}

export const orientation: Orientation = {
  getCurrent,
  onChange: listener => {
    let lastOrientation = getCurrent()
    const subscription = Dimensions.addEventListener('change', () => {
      const currentOrientation = getCurrent()
      if (currentOrientation === lastOrientation) return
      lastOrientation = currentOrientation
      listener(currentOrientation)
    })
    return () => subscription.remove()
  },
  lockPortrait: async () => {
    const {lockAsync, OrientationLock} = await loadScreenOrientation()
    await lockAsync(OrientationLock.PORTRAIT_UP)
  },
  unlock: async () => (await loadScreenOrientation()).unlockAsync(),
}
