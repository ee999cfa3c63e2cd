import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AnalyticsLogger} from '#/core/logging/typed-loggers'

import type {AnalyticsEngine} from './engine'
import {runWhenIdle} from './run-when-idle'

type Call = (engine: AnalyticsEngine) => unknown

/**
 * A placeholder for an analytics engine. The engine's code is loaded at the first event, because loading it earlier would delay
 * the first screen. Calls are queued until then, and passed on in the same order.
 */
export function deferEngine(analyticsVendorKey: EAnalyticsVendorKey, load: () => Promise<AnalyticsEngine>): AnalyticsEngine {
  let engine: AnalyticsEngine | undefined
  let isLoadRequested = false
  const queuedCalls: Call[] = []

  const warn = (error: unknown, message: string) =>
    AnalyticsLogger.warn({
      action: 'UNEXPECTED_ERROR',
      error: errorToLogEntry(error, {message, debug: {engine: analyticsVendorKey}}),
    })

  async function loadAndSendQueuedCalls() {
    try {
      const loadedEngine = await load()
      // Engines drop events until they know the user's consent. The queued events therefore have to wait for `initialize`.
      await loadedEngine.initialize()
      engine = loadedEngine
    } catch (error) {
      isLoadRequested = false
      return warn(error, 'Unable to load the engine')
    }
    for (const call of queuedCalls.splice(0)) {
      try {
        call(engine)
      } catch (error) {
        warn(error, 'Unable to log full event')
      }
    }
  }

  const callOrQueue = (call: Call) => void (engine ? call(engine) : queuedCalls.push(call))

  return {
    analyticsVendorKey,
    /** Ignored before the first event, because loading the engine also initialises it. */
    initialize: () => (isLoadRequested ? callOrQueue(target => target.initialize()) : undefined),
    onOpenSessionSuccess: () => callOrQueue(target => target.onOpenSessionSuccess()),
    getAnalyticsUserId: () => engine?.getAnalyticsUserId(),
    onLoginSuccess: reference => callOrQueue(target => target.onLoginSuccess(reference)),
    onLogout: () => callOrQueue(target => target.onLogout()),
    receivedEvent(...event) {
      callOrQueue(target => target.receivedEvent(...event))
      if (isLoadRequested) return
      isLoadRequested = true
      runWhenIdle(() => void loadAndSendQueuedCalls())
    },
  }
}
