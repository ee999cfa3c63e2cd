import type {OnUncaughtError, RaiseUncaughtError} from './uncaught-errors.types'

type ErrorHandler = (error: unknown, isFatal?: boolean) => void
declare const ErrorUtils: {getGlobalHandler: () => ErrorHandler; setGlobalHandler: (handler: ErrorHandler) => void}

export const onUncaughtError: OnUncaughtError = handler => {
  const previousHandler = ErrorUtils.getGlobalHandler()
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    handler(error)
    previousHandler(error, isFatal)
  })
}

export const raiseUncaughtError: RaiseUncaughtError = error =>
  void setTimeout(() => {
    throw error
  }, 0)
