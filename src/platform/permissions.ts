import {Platform} from 'react-native'

import type {Permissions} from './permissions.types'

const load = () => import('react-native-permissions')

const location = async () => {
  const {PERMISSIONS} = await load()
  return Platform.OS === 'ios' ? PERMISSIONS.IOS.LOCATION_WHEN_IN_USE : PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION
}

export const permissions: Permissions = {
  checkNotifications: async () => (await load()).checkNotifications(),
  requestNotifications: async () => (await load()).requestNotifications([]),
  checkLocation: async () => (await load()).check(await location()),
  requestLocation: async () => (await load()).request(await location()),
  requestTracking: async () => {
    if (Platform.OS !== 'ios') return 'unavailable'
    const {PERMISSIONS, request} = await load()
    return request(PERMISSIONS.IOS.APP_TRACKING_TRANSPARENCY)
  },
}
