import {configureStore, type Reducer, type Store as ReduxStore} from '@reduxjs/toolkit'
import createSagaMiddleware from 'redux-saga'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {reportFailure} from '#/core/report-failure'
import {appState} from '#/platform/app-state'

import {loadState} from './load-state'
import {loggingStep} from './logging-step'
import type {Migrations} from './migrations'
import {createRootReducer} from './root-reducer'
import {moveAside} from './state-file'
import {createStateWriter, type StateWriter} from './state-writer'
import {stateLoaded} from './state-loaded'
import {type StateStore, Store} from './store'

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
    onError: error => reportFailure('The root flow ended', error),
  })
  const store = configureStore({
    reducer: createRootReducer(reducers, isStored),
    middleware: () => [loggingStep, flows] as never,
    devTools: false,
  }) as unknown as ReduxStore & StateStore

  flows.run(rootFlow)
  const persistor = createStateWriter(ITEM, () => {
    const state = store.getState()
    return state._persist.rehydrated ? Object.fromEntries(Object.entries(state).filter(([name]) => isStored(name))) : undefined
  })
  Store.init(store, persistor)
  void load(store, persistor, migrations)
  return {store, persistor}
}

async function load(store: StateStore, persistor: StateWriter, migrations: Migrations) {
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
  // The system may end an application that nobody sees.
  appState.onChange(state => state !== 'active' && void persistor.flush())
  const duration = Date.now() - start
  Store.completeLoading(duration)
  reportEvent(EAnalyticsEvent.STATE_LOADED, {duration})
}
