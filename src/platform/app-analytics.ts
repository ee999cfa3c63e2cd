import {keyValueStore} from './key-value-store'
import {recordedCalls} from './recorded-calls'

export type AppAnalytics = {
  setCollectionEnabled: (enabled: boolean) => Promise<void>
  logEvent: (name: string, values?: Record<string, unknown>) => Promise<void>
  /** Kept over restarts; the remote configuration chooses its values by them. */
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

/** Stand-in that keeps what it was given. */
export const appAnalytics: AppAnalytics = {
  setCollectionEnabled: async enabled => recordedCalls.add(SERVICE, 'setCollectionEnabled', enabled),
  logEvent: async (name, values) => recordedCalls.add(SERVICE, 'logEvent', name, values),
  setUserProperty: async (name, value) => {
    recordedCalls.add(SERVICE, 'setUserProperty', name, value)
    await keyValueStore.setItem(STORED_KEY, JSON.stringify({...(await readUserProperties()), [name]: value}))
  },
}
