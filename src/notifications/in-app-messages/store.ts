import {useStore} from 'zustand'
import {persist} from 'zustand/middleware'
import {createStore} from 'zustand/vanilla'

import type {InAppMessage} from '#/backend/in-app-messages'
import {createRecordStorage} from '#/core/store/record-storage'

interface InAppMessages {
  visible: boolean
  inAppMessageData: InAppMessage
  /** Ids of messages that the user has closed on this device. Only this field is persisted. */
  seenInAppMessageIds: string[]
}

const initialState: InAppMessages = {visible: false, inAppMessageData: {id: '', title: '', body: ''}, seenInAppMessageIds: []}

const store = createStore<InAppMessages>()(
  persist(() => initialState, {
    name: 'inAppMessages',
    storage: createRecordStorage(({seenInAppMessageIds: ids}) =>
      Array.isArray(ids) ? {seenInAppMessageIds: ids as string[]} : undefined,
    ),
    partialize: ({seenInAppMessageIds}) => ({seenInAppMessageIds}),
  }),
)

export const useInAppMessageStore = () => useStore(store)

/** Resolves when the persisted ids of closed messages have loaded. Before that, all messages would count as unread. */
export const waitForSeenMessages = () =>
  new Promise<void>(resolve => {
    if (store.persist.hasHydrated()) return resolve()
    const unsubscribe = store.persist.onFinishHydration(() => {
      unsubscribe()
      resolve()
    })
  })

export const isUnreadInAppMessage = (id: string) => !store.getState().seenInAppMessageIds.includes(id)

export function setCurrentInAppMessage({id, title, body, imageUrl, ctaButtonLabel, ctaUrl}: InAppMessage) {
  if (!isUnreadInAppMessage(id)) return
  store.setState({visible: true, inAppMessageData: {id, title, body, imageUrl, ctaButtonLabel, ctaUrl}})
}

export const getCurrentInAppMessage = () => {
  const {visible, inAppMessageData} = store.getState()
  return visible ? inAppMessageData : undefined
}

export const hideInAppMessage = () =>
  store.setState(({inAppMessageData, seenInAppMessageIds}) => ({
    visible: false,
    seenInAppMessageIds: [...seenInAppMessageIds, inAppMessageData.id],
  }))

/** A developer action that makes closed messages appear again. */
export function resetInAppMessagesState() {
  store.setState(initialState)
  store.persist.clearStorage()
}
