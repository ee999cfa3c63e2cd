import {recordedCalls} from './recorded-calls'

type InstallAttribution = {
  enableTCFDataCollection: (enabled: boolean) => void
  init: (settings: Record<string, unknown>, onSuccess: (result: unknown) => void, onFailure: (error: unknown) => void) => void
  stop: (stopped: boolean) => void
  start: () => void
  logEvent: (name: string, values: Record<string, unknown>) => Promise<void>
  setAdditionalData: (data: Record<string, unknown>) => void
}

const record = (operation: string, ...values: unknown[]) =>
  recordedCalls.addAnalyticsCall('install attribution', operation, ...values)

/** Mock that records all calls. */
export const installAttribution: InstallAttribution = {
  enableTCFDataCollection: enabled => record('enableTCFDataCollection', enabled),
  init: ({devKey: _, ...settings}, onSuccess) => {
    record('init', settings)
    onSuccess('ok')
  },
  stop: stopped => record('stop', stopped),
  start: () => record('start'),
  logEvent: async (name, values) => record('logEvent', name, values),
  setAdditionalData: data => record('setAdditionalData', data),
}
