/** "denied" may still be asked for; "blocked" only changes in the system's settings. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited'

export type NotificationPermission = {status: PermissionStatus; settings: {provisional?: boolean}}

export type Permissions = {
  checkNotifications: () => Promise<NotificationPermission>
  requestNotifications: () => Promise<NotificationPermission>
  /** iOS only: whether other companies may follow the person over applications. */
  requestTracking: () => Promise<PermissionStatus>
}
