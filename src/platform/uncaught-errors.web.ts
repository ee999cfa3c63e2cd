import type {OnUncaughtError, RaiseUncaughtError} from './uncaught-errors.types'

export const onUncaughtError: OnUncaughtError = handler => {
  window.addEventListener('error', event => handler(event.error ?? event.message))
  window.addEventListener('unhandledrejection', event => handler(event.reason))
}

export const raiseUncaughtError: RaiseUncaughtError = error =>
  void setTimeout(() => {
    throw error
  }, 0)
