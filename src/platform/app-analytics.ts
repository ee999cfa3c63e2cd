import {keyValueStore} from './key-value-store'
import {recordedCalls} from './recorded-calls'

type AppAnalytics = {
  setCollectionEnabled: (enabled: boolean) => Promise<void>
  logEvent: (name: string, values?: Record<string, unknown>) => Promise<void>
  /** Sets a user property, which is persisted. The values of the remote configuration can depend on it. */
  setUserProperty: (name: string, value: string | null) => Promise<void>
}

const SERVICE = 'app analytics'
const STORED_KEY = 'app-analytics-user-properties'

export const readUserProperties = async (): Promise<Record<string, string | null>> => {
  try {
    return JSON.parse((await keyValueStore.getItem(STORED_KEY)) ?? '{}')
  } catch {
    return {}
  }
}

/** The service accepts only strings and numbers, so objects are sent as JSON, cut off after this number of characters. */
const MAX_TEXT_LENGTH = 100
const toStringOrNumber = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.stringify(value).slice(0, MAX_TEXT_LENGTH) : value

/** Mock that records all calls. */
export const appAnalytics: AppAnalytics = {
  setCollectionEnabled: async enabled => recordedCalls.addAnalyticsCall(SERVICE, 'setCollectionEnabled', enabled),
  logEvent: async (name, values = {}) => {
    const sentValues = Object.entries(values).map(([key, value]) => [key, toStringOrNumber(value)])
    recordedCalls.addAnalyticsCall(SERVICE, 'logEvent', name, Object.fromEntries(sentValues))
  },
  setUserProperty: async (name, value) => {
    recordedCalls.addAnalyticsCall(SERVICE, 'setUserProperty', name, value)
    await keyValueStore.setItem(STORED_KEY, JSON.stringify({...(await readUserProperties()), [name]: value}))
  },
}
