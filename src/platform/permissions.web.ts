import type {NotificationPermission, Permissions} from './permissions.types'

const STATUS = {granted: 'granted', default: 'denied', denied: 'blocked'} as const

const notifications = (permission: globalThis.NotificationPermission): NotificationPermission => ({
  status: STATUS[permission],
  settings: {},
})

const unavailable: NotificationPermission = {status: 'unavailable', settings: {}}

export const permissions: Permissions = {
  checkNotifications: async () => ('Notification' in window ? notifications(Notification.permission) : unavailable),
  requestNotifications: async () =>
    'Notification' in window ? notifications(await Notification.requestPermission()) : unavailable,
  requestTracking: async () => 'unavailable',
}
