import {getLogger} from './logger'

interface Timer {
  /** Stops the timer and logs its duration. */
  endTimer: () => void
}

const running = new Map<string, Timer>()

/** Returns false, without starting a timer, if one with this name is already running. */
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

/** Timer for a part of the startup. Undefined if it has ended. */
export const StartupTimer = (name: string) => getTimer('STARTUP', name)

const keyOf = (namespace: string, name: string) => `${namespace}/${name}`
