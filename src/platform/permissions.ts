import {Platform} from 'react-native'

import type {Permissions} from './permissions.types'

const loadPermissions = () => import('react-native-permissions')

export const permissions: Permissions = {
  checkNotifications: async () => (await loadPermissions()).checkNotifications(),
  requestNotifications: async () => (await loadPermissions()).requestNotifications([]),
  requestTracking: async () => {
    if (Platform.OS !== 'ios') return 'unavailable'
    const {PERMISSIONS, request} = await loadPermissions()
    return request(PERMISSIONS.IOS.APP_TRACKING_TRANSPARENCY)
  },
}
