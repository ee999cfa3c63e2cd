import {getLogger} from './logger'

interface Timer {
  /** Stops the timer and logs its duration. */
  endTimer: () => void
}

const runningTimers = new Map<string, Timer>()

/** Returns false, without starting a timer, if one with this name is already running. */
export function createTimer(namespace: string, name: string) {
  const key = getTimerKey(namespace, name)
  if (runningTimers.has(key)) return false
  const startTime = Date.now()
  const endTimer = () => {
    if (runningTimers.delete(key)) getLogger(namespace).info({action: name, debugInfo: {durationMs: Date.now() - startTime}})
  }
  runningTimers.set(key, {endTimer})
  return true
}

export const getTimer = (namespace: string, name: string) => runningTimers.get(getTimerKey(namespace, name))

/** Timer for a part of the startup. Undefined if it has ended. */
export const StartupTimer = (name: string) => getTimer('STARTUP', name)

const getTimerKey = (namespace: string, name: string) => `${namespace}/${name}`
