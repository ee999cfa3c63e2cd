import {getLogger} from './logger'

interface Timer {
  /** Ends the timer and logs how long it ran. */
  endTimer: () => void
}

const running = new Map<string, Timer>()

/** False, and nothing changes, when a timer of this name already runs in the namespace. */
export function createTimer(namespace: string, name: string) {
  const key = keyOf(namespace, name)
  if (running.has(key)) return false
  const start = Date.now()
  const endTimer = () => {
    if (running.delete(key)) getLogger(namespace).info({action: name, debugInfo: {durationMs: Date.now() - start}})
  }
  running.set(key, {endTimer})
  return true
}

export const getTimer = (namespace: string, name: string) => running.get(keyOf(namespace, name))

/** The timer of a part of the start-up, which may be over already. */
export const StartupTimer = (name: string) => getTimer('STARTUP', name)

const keyOf = (namespace: string, name: string) => `${namespace}/${name}`
