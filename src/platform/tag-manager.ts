import {recordedCalls} from './recorded-calls'

export type TagManager = {
  configure: (settings: Record<string, unknown>) => void
  isConfigured: () => boolean
  setConsents: (consents: Record<string, unknown>) => void
  track: (event: Record<string, unknown>) => void
}

let isConfigured = false

const record = (operation: string, ...values: unknown[]) => recordedCalls.add('tag manager', operation, ...values)

/** Stand-in that keeps what it was given. */
export const tagManager: TagManager = {
  configure: settings => {
    isConfigured = true
    record('configure', settings)
  },
  isConfigured: () => isConfigured,
  setConsents: consents => record('setConsents', consents),
  track: event => record('track', event),
}
