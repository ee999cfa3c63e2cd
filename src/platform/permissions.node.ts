import type {Permissions, PermissionStatus} from './permissions.types'

/** The current permissions, and the user's answer to the next request. */
export const person = {
  notifications: 'denied' as PermissionStatus,
  tracking: 'denied' as PermissionStatus,
  answer: 'granted' as PermissionStatus,
}

const ask = (what: 'notifications' | 'tracking') => {
  if (person[what] === 'denied') person[what] = person.answer
  return person[what]
}

export const permissions: Permissions = {
  checkNotifications: async () => ({status: person.notifications, settings: {}}),
  requestNotifications: async () => ({status: ask('notifications'), settings: {}}),
  requestTracking: async () => ask('tracking'),
}
