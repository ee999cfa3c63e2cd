import type {Permissions, PermissionStatus} from './permissions.types'

/** The current permissions, and the user's answer to the next request. */
export const mockUser = {
  notifications: 'denied' as PermissionStatus,
  tracking: 'denied' as PermissionStatus,
  answer: 'granted' as PermissionStatus,
}

const ask = (what: 'notifications' | 'tracking') => {
  if (mockUser[what] === 'denied') mockUser[what] = mockUser.answer
  return mockUser[what]
}

export const permissions: Permissions = {
  checkNotifications: async () => ({status: mockUser.notifications, settings: {}}),
  requestNotifications: async () => ({status: ask('notifications'), settings: {}}),
  requestTracking: async () => ask('tracking'),
}
