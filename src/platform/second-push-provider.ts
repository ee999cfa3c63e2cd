import {recordedCalls} from './recorded-calls'

type Events = {
  opened: {notification: unknown; subscription: unknown}
  subscribed: {id: string}
}

type SecondPushProvider = {
  init: (clientId: string, options: {autoRegister: boolean}) => void
  enableDevelopmentMode: () => void
  /** If "opened" was emitted before the listener was added, the listener is called at once. */
  addEventListener: <Name extends keyof Events>(name: Name, listener: (event: Events[Name]) => void) => void
  subscribe: () => void
  unsubscribe: () => void
  setSubscriptionTopics: (topics: string[]) => void
  showTopicsDialog: () => void
  isSubscribed: (callback: (error: unknown, isSubscribed: boolean) => void) => void
}

const listeners: {[Name in keyof Events]?: (event: Events[Name]) => void} = {}
let earlyOpenedEvent: Events['opened'] | undefined
let isSubscribed = false

const record = (operation: string, ...values: unknown[]) => recordedCalls.add('second push provider', operation, ...values)

export const secondPushSender = {
  tap: (event: Events['opened']) => {
    if (listeners.opened) listeners.opened(event)
    else earlyOpenedEvent = event
  },
}

/** Mock that records all calls. */
export const secondPushProvider: SecondPushProvider = {
  init: (clientId, options) => record('init', clientId, options),
  enableDevelopmentMode: () => record('enableDevelopmentMode'),
  addEventListener: (name, listener) => {
    Object.assign(listeners, {[name]: listener})
    if (name !== 'opened' || !earlyOpenedEvent) return
    listeners.opened?.(earlyOpenedEvent)
    earlyOpenedEvent = undefined
  },
  subscribe: () => {
    isSubscribed = true
    record('subscribe')
    setTimeout(() => listeners.subscribed?.({id: 'stand-in-subscription'}), 0)
  },
  unsubscribe: () => {
    isSubscribed = false
    record('unsubscribe')
  },
  setSubscriptionTopics: topics => record('setSubscriptionTopics', topics),
  showTopicsDialog: () => record('showTopicsDialog'),
  isSubscribed: callback => callback(null, isSubscribed),
}
