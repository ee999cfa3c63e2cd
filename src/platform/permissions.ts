import {Platform} from 'react-native'

import type {Permissions} from './permissions.types'

const load = () => import('react-native-permissions')

export const permissions: Permissions = {
  checkNotifications: async () => (await load()).checkNotifications(),
  requestNotifications: async () => (await load()).requestNotifications([]),
  requestTracking: async () => {
    if (Platform.OS !== 'ios') return 'unavailable'
    const {PERMISSIONS, request} = await load()
    return request(PERMISSIONS.IOS.APP_TRACKING_TRANSPARENCY)
  },
}
