/** "denied" can still be requested. "blocked" can only be changed in the system settings. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited'

export type NotificationPermission = {status: PermissionStatus; settings: {provisional?: boolean}}

export type Permissions = {
  checkNotifications: () => Promise<NotificationPermission>
  requestNotifications: () => Promise<NotificationPermission>
  /** iOS only: requests permission for tracking across other companies' apps. */
  requestTracking: () => Promise<PermissionStatus>
}
