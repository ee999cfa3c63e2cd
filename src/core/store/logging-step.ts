import type {Middleware, UnknownAction} from '@reduxjs/toolkit'

import {StoreLogger} from '#/core/logging/typed-loggers'

import {stateShared} from './shared-state'

type State = Record<string, unknown>

/**
 * Logs every action before it goes on. The wait for the log level makes dispatching asynchronous: the new state can be
 * read once the promise that `dispatch` gives is settled. Actions keep their order.
 * Only what other windows have stored is there at once, so that no change can slip in before it is written.
 */
export const loggingStep: Middleware<object, State> = store => next => async action => {
  if (stateShared.match(action)) return next(action)
  const isDebugging = (await StoreLogger.getSeverity()) === 'debug'
  if (!isDebugging) return next(action)
  const before = store.getState()
  const message = String((action as UnknownAction).type)
  StoreLogger.debug({action: 'REDUX_DISPATCHING', message, debugInfo: {action}})
  const result = next(action)
  const after = store.getState()
  const updatedKeys = Object.keys(after).filter(name => after[name] !== before[name])
  StoreLogger.debug({action: 'REDUX_NEXT_STATE', debugInfo: {updatedKeys}})
  return result
}
