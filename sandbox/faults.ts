import {expectFields, number, optional, text} from './http/field-checks'
import {Refusal} from './http/handler'

/**
 * A simulated error or delay for requests whose path contains `path`. Without `status` and `body`, the usual response is sent
 * after the delay, with the fault's headers added. Status 0 closes the connection.
 */
export interface Fault {
  method?: string
  path: string
  status?: number
  body?: unknown
  headers?: Record<string, string>
  delayMs?: number
  times?: number
}

const anything = () => undefined

export function createFaults() {
  let faults: (Fault & {times: number})[] = []
  return {
    list: () => faults,
    replace(next: unknown) {
      if (!Array.isArray(next)) throw new Refusal(400, {error: 'Send an array of faults. An empty array removes all faults.'})
      for (const fault of next) {
        expectFields('The fault', fault, {
          method: optional(text),
          path: text,
          status: optional(number),
          body: anything,
          headers: anything,
          delayMs: optional(number),
          times: optional(number),
        })
      }
      faults = next.map((fault: Fault) => ({...fault, times: fault.times ?? 1}))
    },
    /**
     * Returns the first fault that matches the request, and removes the fault after it was used `times` times. If `times` is 0,
     * the fault stays until the list of faults is replaced.
     */
    take(method: string, path: string): Fault | undefined {
      const fault = faults.find(({method: only, path: part}) => path.includes(part) && (!only || only.toUpperCase() === method))
      if (fault && fault.times > 0 && --fault.times === 0) faults = faults.filter(other => other !== fault)
      return fault
    },
  }
}

export type Faults = ReturnType<typeof createFaults>
