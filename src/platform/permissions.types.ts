/**
 * "denied" means that the app can still request the permission. "blocked" means that only the user can grant it, in the system
 * settings.
 */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable' | 'limited'

export type NotificationPermission = {status: PermissionStatus; settings: {provisional?: boolean}}

export type Permissions = {
  checkNotifications: () => Promise<NotificationPermission>
  requestNotifications: () => Promise<NotificationPermission>
  /** iOS only: asks for permission to track the user across other companies' apps and websites. */
  requestTracking: () => Promise<PermissionStatus>
}
