import type {NotificationPermission, Permissions, PermissionStatus} from './permissions.types'

const STATUS = {granted: 'granted', default: 'denied', prompt: 'denied', denied: 'blocked'} as const

const notifications = (permission: globalThis.NotificationPermission): NotificationPermission => ({
  status: STATUS[permission],
  settings: {},
})

const unavailable: NotificationPermission = {status: 'unavailable', settings: {}}

const checkLocation = async (): Promise<PermissionStatus> =>
  STATUS[(await navigator.permissions.query({name: 'geolocation'})).state]

export const permissions: Permissions = {
  checkNotifications: async () => ('Notification' in window ? notifications(Notification.permission) : unavailable),
  requestNotifications: async () =>
    'Notification' in window ? notifications(await Notification.requestPermission()) : unavailable,
  checkLocation,
  // A browser asks when the position is read.
  requestLocation: () =>
    new Promise(resolve => {
      const answer = () => resolve(checkLocation())
      navigator.geolocation.getCurrentPosition(answer, answer)
    }),
  requestTracking: async () => 'unavailable',
}
