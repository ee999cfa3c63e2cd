import {errorToLogEntry} from '#/core/logging/error-entry'
import {OnDeviceWebappLogger} from '#/core/logging/typed-loggers'

import {useOnDeviceWebAppSystem} from './versions'

type Details = Record<string, unknown>

const createDebugInfo = (details?: Details) => ({...useOnDeviceWebAppSystem.getState().getDebugInfo(), ...details})

/** All log entries include the versions of the web app on the device. */
export const logDebug = (action: string, details?: Details) =>
  OnDeviceWebappLogger.debug({action, debugInfo: createDebugInfo(details)})
export const logInfo = (action: string, details?: Details) =>
  OnDeviceWebappLogger.info({action, debugInfo: createDebugInfo(details)})
export const logWarning = (action: string, code: string, message: string, details?: Details) =>
  OnDeviceWebappLogger.warn({action, error: {code, message, debug: details}, debugInfo: createDebugInfo()})

export const logError = (action: string, message: string, details?: Details) =>
  OnDeviceWebappLogger.error({action, error: {message, debug: details}, debugInfo: createDebugInfo()})

/** Logs a caught error. `message` is used if the error has none. */
export const logFailure = (action: string, error: unknown, message: string, details?: Details) =>
  OnDeviceWebappLogger.error({
    action,
    error: {...errorToLogEntry(error), message: (error instanceof Error && error.message) || message, debug: details},
    debugInfo: createDebugInfo(),
  })
