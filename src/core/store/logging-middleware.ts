import type {Middleware, UnknownAction} from '@reduxjs/toolkit'

import {StoreLogger} from '#/core/logging/typed-loggers'

import {stateChangedInOtherWindow} from './shared-state'

type State = Record<string, unknown>

/**
 * Logs every action before the reducers handle it. This function must stay asynchronous, so that code after `dispatch()` runs
 * before the action reaches the reducers and sagas. For example, a saga can `put` a request and then `take` its result, even if the
 * result is available immediately. The new state can be read when the promise that `dispatch()` returns has resolved. Actions keep
 * their order.
 * Only `stateChangedInOtherWindow` is handled synchronously. It merges the changes of another browser window into the state. The
 * merged state is written to the state file immediately afterwards, and no other action may change it in between.
 */
export const loggingMiddleware: Middleware<object, State> = store => next => async action => {
  if (stateChangedInOtherWindow.match(action)) return next(action)
  const isDebugging = (await StoreLogger.getSeverity()) === 'debug'
  if (!isDebugging) return next(action)
  const previousState = store.getState()
  const message = String((action as UnknownAction).type)
  StoreLogger.debug({action: 'REDUX_DISPATCHING', message, debugInfo: {action}})
  const result = next(action)
  const currentState = store.getState()
  const updatedKeys = Object.keys(currentState).filter(name => currentState[name] !== previousState[name])
  StoreLogger.debug({action: 'REDUX_NEXT_STATE', debugInfo: {updatedKeys}})
  return result
}
