import {useStore} from 'zustand'
import {persist} from 'zustand/middleware'
import {createStore} from 'zustand/vanilla'

import {createRecordStorage} from '#/core/store/record-storage'

export interface NotificationPreferences {
  /** Whether the user wants notifications to be displayed. Silent push messages are received in any case. */
  showNotifications: boolean
  setShowNotifications: (showNotifications: boolean) => void
}

/** Persisted under a storage key that a full reset doesn't delete. */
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
