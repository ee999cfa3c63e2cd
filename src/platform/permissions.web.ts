import type {NotificationPermission, Permissions} from './permissions.types'

const STATUS = {granted: 'granted', default: 'denied', denied: 'blocked'} as const

const toNotificationPermission = (permission: globalThis.NotificationPermission): NotificationPermission => ({
  status: STATUS[permission],
  settings: {},
})

const UNAVAILABLE: NotificationPermission = {status: 'unavailable', settings: {}}

export const permissions: Permissions = {
  checkNotifications: async () => ('Notification' in window ? toNotificationPermission(Notification.permission) : UNAVAILABLE),
  requestNotifications: async () =>
    'Notification' in window ? toNotificationPermission(await Notification.requestPermission()) : UNAVAILABLE,
  requestTracking: async () => 'unavailable',
}
