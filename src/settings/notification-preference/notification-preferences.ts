import {useStore} from 'zustand'
import {persist} from 'zustand/middleware'
import {createStore} from 'zustand/vanilla'

import {createRecordStorage} from '#/core/store/record-storage'

export interface NotificationPreferences {
  /** The reader wants text notifications at all. */
  showNotifications: boolean
  setShowNotifications: (showNotifications: boolean) => void
}

/** Outlives a full reset: its key is none of those that go then. */
const notificationPreferences = createStore<NotificationPreferences>()(
  persist(set => ({showNotifications: true, setShowNotifications: showNotifications => set({showNotifications})}), {
    name: 'notificationPreferences',
    storage: createRecordStorage(({showNotifications}) =>
      typeof showNotifications === 'boolean' ? {showNotifications} : undefined,
    ),
    partialize: ({showNotifications}) => ({showNotifications}),
  }),
)

export const useNotificationPreferences = () => useStore(notificationPreferences)
