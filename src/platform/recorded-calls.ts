import {createEmitter} from './subscription'

export type RecordedCall = {at: number; service: string; operation: string; values: unknown[]; isAnalytics?: true}

const MAX_CALLS = 500

const calls: RecordedCall[] = []
const addedCalls = createEmitter<RecordedCall>()

function add(call: RecordedCall) {
  calls.push(call)
  if (calls.length > MAX_CALLS) calls.shift()
  addedCalls.emit(call)
}

/** The latest calls to mocked services, oldest first. */
export const recordedCalls = {
  add: (service: string, operation: string, ...values: unknown[]) => add({at: Date.now(), service, operation, values}),
  /** For calls to analytics services. The sandbox displays them on a separate page. */
  addAnalyticsCall: (service: string, operation: string, ...values: unknown[]) =>
    add({at: Date.now(), service, operation, values, isAnalytics: true}),
  of: (service: string) => calls.filter(call => call.service === service),
  getAll: (): readonly RecordedCall[] => calls,
  clear: () => void (calls.length = 0),
  onAdd: addedCalls.subscribe,
}
