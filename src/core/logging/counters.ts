import {injectables} from './injectables'
import {getLogger} from './logger'

const counters = new Map<string, Map<string, number>>()

export function incrementCounter(namespace: string, name: string) {
  const namespaceCounts = counters.get(namespace) ?? new Map<string, number>()
  const count = namespaceCounts.get(name) ?? 0
  counters.set(namespace, namespaceCounts.set(name, count + 1))
}

/** Logs all counters and resets them. */
export function flushDueCounters() {
  // Log entries are dropped while the device is offline, so the counters are kept.
  if (!injectables.isInternetAccessible()) return
  for (const [namespace, counts] of counters) {
    for (const [action, count] of counts) getLogger(namespace).info({action, debugInfo: {count}})
  }
  counters.clear()
}
