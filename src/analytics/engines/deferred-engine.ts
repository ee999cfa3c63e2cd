import type {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AnalyticsLogger} from '#/core/logging/typed-loggers'

import type {AnalyticsEngine} from './engine'
import {whenIdle} from './when-idle'

type Call = (engine: AnalyticsEngine) => unknown

/**
 * A placeholder for an analytics engine. The engine's code is loaded at the first event, because loading it earlier would delay
 * the first screen. Calls are queued until then, and passed on in the same order.
 */
export function deferEngine(analyticsVendorKey: EAnalyticsVendorKey, load: () => Promise<AnalyticsEngine>): AnalyticsEngine {
  let engine: AnalyticsEngine | undefined
  let isOpening = false
  const waiting: Call[] = []

  const warn = (error: unknown, message: string) =>
    AnalyticsLogger.warn({
      action: 'UNEXPECTED_ERROR',
      error: errorToLogEntry(error, {message, debug: {engine: analyticsVendorKey}}),
    })

  async function open() {
    try {
      const loaded = await load()
      // Engines drop events until they know the user's consent. The queued events therefore have to wait for `initialize`.
      await loaded.initialize()
      engine = loaded
    } catch (error) {
      isOpening = false
      return warn(error, 'Unable to load the engine')
    }
    for (const call of waiting.splice(0)) {
      try {
        call(engine)
      } catch (error) {
        warn(error, 'Unable to log full event')
      }
    }
  }

  const pass = (call: Call) => void (engine ? call(engine) : waiting.push(call))

  return {
    analyticsVendorKey,
    initialize: () => (isOpening ? pass(one => one.initialize()) : undefined),
    onOpenSessionSuccess: () => pass(one => one.onOpenSessionSuccess()),
    getAnalyticsUserId: () => engine?.getAnalyticsUserId(),
    onLoginSuccess: reference => pass(one => one.onLoginSuccess(reference)),
    onLogout: () => pass(one => one.onLogout()),
    receivedEvent(...event) {
      pass(one => one.receivedEvent(...event))
      if (isOpening) return
      isOpening = true
      whenIdle(() => void open())
    },
  }
}
