import type {Permissions, PermissionStatus} from './permissions.types'

/** The current permissions, and the user's answer to the next request. */
export const mockUser = {
  notifications: 'denied' as PermissionStatus,
  tracking: 'denied' as PermissionStatus,
  answer: 'granted' as PermissionStatus,
}

const requestPermission = (permission: 'notifications' | 'tracking') => {
  if (mockUser[permission] === 'denied') mockUser[permission] = mockUser.answer
  return mockUser[permission]
}

export const permissions: Permissions = {
  checkNotifications: async () => ({status: mockUser.notifications, settings: {}}),
  requestNotifications: async () => ({status: requestPermission('notifications'), settings: {}}),
  requestTracking: async () => requestPermission('tracking'),
}
