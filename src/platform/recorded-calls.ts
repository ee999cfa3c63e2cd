import {createEmitter} from './subscription'

export type RecordedCall = {at: number; service: string; operation: string; values: unknown[]}

const KEPT = 500

const calls: RecordedCall[] = []
const additions = createEmitter<RecordedCall>()

/** What the stand-ins of outside services were given, oldest first; the last ones are kept. */
export const recordedCalls = {
  add: (service: string, operation: string, ...values: unknown[]) => {
    const call = {at: Date.now(), service, operation, values}
    calls.push(call)
    if (calls.length > KEPT) calls.shift()
    additions.emit(call)
  },
  of: (service: string) => calls.filter(call => call.service === service),
  getAll: (): readonly RecordedCall[] => calls,
  clear: () => void (calls.length = 0),
  onAdd: additions.subscribe,
}
