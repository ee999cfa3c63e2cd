import {recordedCalls} from './recorded-calls'

type TagManager = {
  configure: (settings: Record<string, unknown>) => Promise<void>
  isConfigured: () => boolean
  setConsents: (consents: Record<string, boolean>) => Promise<void>
  track: (event: Record<string, unknown>) => Promise<void>
}

let isConfigured = false

const record = (operation: string, ...values: unknown[]) => recordedCalls.addAnalyticsCall('tag manager', operation, ...values)

/** Mock that records all calls. */
export const tagManager: TagManager = {
  configure: async ({authorizationToken: _, ...settings}) => {
    isConfigured = true
    record('configure', settings)
  },
  isConfigured: () => isConfigured,
  setConsents: async consents => record('setConsents', consents),
  track: async event => record('track', event),
}
