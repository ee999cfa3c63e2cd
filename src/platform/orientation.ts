import {Dimensions} from 'react-native'

import type {Orientation} from './orientation.types'

const load = () => import('expo-screen-orientation')

const getCurrent = () => {
  const {width, height} = Dimensions.get('window')
  return width > height ? 'landscape' : 'portrait'
}

export const orientation: Orientation = {
  getCurrent,
  onChange: listener => {
    let last = getCurrent()
    const subscription = Dimensions.addEventListener('change', () => {
      if (getCurrent() !== last) listener((last = getCurrent()))
    })
    return () => subscription.remove()
  },
  lockPortrait: async () => {
    const {lockAsync, OrientationLock} = await load()
    await lockAsync(OrientationLock.PORTRAIT_UP)
  },
  unlock: async () => (await load()).unlockAsync(),
}
