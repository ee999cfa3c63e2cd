import {configureStore, type Reducer, type Store as ReduxStore} from '@reduxjs/toolkit'
import createSagaMiddleware from 'redux-saga'

import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'
import {reportEvent} from '#/core/report-event'

import {loadState} from './load-state'
import {loggingStep} from './logging-step'
import type {Migrations} from './migrations'
import {createRootReducer} from './root-reducer'
import {moveAside} from './state-file'
import {createStateWriter} from './state-writer'
import {stateLoaded} from './state-loaded'
import {type Persistor, type StateStore, Store} from './store'

/** The name under which earlier versions stored the state too. */
const ITEM = 'persist:persisted'

/** These start anew with every run. */
const NOT_STORED = new Set(['assetQueue', 'bottomMenu', 'timer', 'fontModal', 'deepLinking'])

interface Setup {
  reducers: Record<string, Reducer>
  /** Watches everything; its first step waits for `stateLoaded`. */
  rootFlow: () => Generator
  migrations?: Migrations
}

/** Creates the state store, starts the root flow and begins to load the stored state. */
export function createStore({reducers, rootFlow, migrations = {}}: Setup) {
  const isStored = (slice: string) => !NOT_STORED.has(slice)
  const flows = createSagaMiddleware({
    onError: error =>
      AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message: 'The root flow ended'})}),
  })
  const store = configureStore({
    reducer: createRootReducer(reducers, isStored),
    middleware: () => [loggingStep, flows] as never,
    devTools: false,
  }) as unknown as ReduxStore & StateStore

  flows.run(rootFlow)
  const slices = () => Object.fromEntries(Object.entries(store.getState()).filter(([name]) => isStored(name)))
  const persistor = createStateWriter(ITEM, slices)
  Store.init(store, persistor)
  void load(store, persistor, migrations)
  return {store, persistor: persistor as Persistor}
}

async function load(store: StateStore, persistor: {changed: () => void}, migrations: Migrations) {
  const start = Date.now()
  const result = await loadState(ITEM, migrations).then(
    state => ({state}),
    (error: unknown) => ({error}),
  )
  await store.dispatch(stateLoaded(result)).catch(async (error: unknown) => {
    // A slice can't live with what was stored.
    await moveAside(ITEM).catch(() => undefined)
    await store.dispatch(stateLoaded({error}))
  })
  store.subscribe(persistor.changed)
  const duration = Date.now() - start
  reportEvent('STATE_LOADED', {duration})
  Store.completeLoading(duration)
}
