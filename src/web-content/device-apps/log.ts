import {errorToLogEntry} from '#/core/logging/error-entry'
import {OnDeviceWebappLogger} from '#/core/logging/typed-loggers'

import {useOnDeviceWebAppSystem} from './versions'

type Facts = Record<string, unknown>

const describe = (facts?: Facts) => ({...useOnDeviceWebAppSystem.getState().getDebugInfo(), ...facts})

/** All log entries include the versions of the web app on the device. */
export const logDebug = (action: string, facts?: Facts) => OnDeviceWebappLogger.debug({action, debugInfo: describe(facts)})
export const logInfo = (action: string, facts?: Facts) => OnDeviceWebappLogger.info({action, debugInfo: describe(facts)})
export const logWarning = (action: string, code: string, message: string, facts?: Facts) =>
  OnDeviceWebappLogger.warn({action, error: {code, message, debug: facts}, debugInfo: describe()})

export const logError = (action: string, message: string, facts?: Facts) =>
  OnDeviceWebappLogger.error({action, error: {message, debug: facts}, debugInfo: describe()})

/** Logs a caught error. `message` is used if the error has none. */
export const logFailure = (action: string, error: unknown, message: string, facts?: Facts) =>
  OnDeviceWebappLogger.error({
    action,
    error: {...errorToLogEntry(error), message: (error instanceof Error && error.message) || message, debug: facts},
    debugInfo: describe(),
  })
