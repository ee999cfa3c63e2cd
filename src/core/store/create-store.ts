import {configureStore, type Store as ReduxStore} from '@reduxjs/toolkit'
import createSagaMiddleware from 'redux-saga'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {reportFailure} from '#/core/failures/report-failure'
import {appState} from '#/platform/app-state'

import {loadState} from './load-state'
import {loggingMiddleware} from './logging-middleware'
import type {LoadMigrations} from './migrations'
import {createRootReducer} from './root-reducer'
import {createSharedState, type SharedState} from './shared-state'
import type {Slice} from './slice'
import {getWriteTime, moveAside} from './state-file'
import {stateLoaded} from './state-loaded'
import {createStateWriter, type StateWriter} from './state-writer'
import {type StateStore, Store} from './store'

/** Name of the stored state. Earlier app versions used it as the key in the key-value store. */
const ITEM = 'persist:persisted'

/**
 * Subscribers of the store are notified of batched actions after this many milliseconds, or together with the next action that
 * isn't batched.
 */
const BATCH_DELAY = 100

interface Setup {
  slices: Slice[]
  /** The root saga. It starts immediately, so it should first wait for `stateLoaded`. */
  rootFlow: () => Generator
  loadMigrations?: LoadMigrations
}

/** Creates the store, starts the root saga and starts to load the stored state. */
export function createStore({slices, rootFlow, loadMigrations = async () => ({})}: Setup) {
  const flows = createSagaMiddleware({
    onError: error => reportFailure('The root saga has stopped', error),
  })
  const store = configureStore({
    reducer: createRootReducer(slices),
    middleware: () => [loggingMiddleware, flows] as never,
    enhancers: getDefaultEnhancers => getDefaultEnhancers({autoBatch: {type: 'timer', timeout: BATCH_DELAY}}),
    devTools: false,
  }) as unknown as ReduxStore & StateStore

  flows.run(rootFlow)
  const startsAnew = new Set(slices.filter(({stored}) => stored === 'no').map(({name}) => name))
  const sealed = new Set(slices.filter(({stored}) => stored === 'sealed').map(({name}) => name))
  const shared = createSharedState(ITEM, slices, store.dispatch)
  const persistor = createStateWriter(
    ITEM,
    () => {
      const state = store.getState()
      return state._persist.rehydrated
        ? Object.fromEntries(Object.entries(state).filter(([name]) => !startsAnew.has(name)))
        : undefined
    },
    name => sealed.has(name),
    (name, before, now) => slices.find(slice => slice.name === name)?.mayWait(before, now) ?? false,
    shared,
  )
  Store.init(store, persistor)
  void load(store, persistor, {slices, loadMigrations, shared})
  return {store, persistor}
}

async function load(
  store: StateStore,
  persistor: StateWriter,
  {slices, loadMigrations, shared}: Required<Pick<Setup, 'slices' | 'loadMigrations'>> & {shared: SharedState},
) {
  const start = Date.now()
  const lastWrite = getWriteTime(ITEM).catch(() => undefined)
  await shared.checkFileTime().catch(error => reportFailure('Failed to check the file of the stored state', error))
  const result = await loadState(ITEM, loadMigrations, slices).then(
    state => ({state}),
    (error: unknown) => ({error}),
  )
  Store.lastRunWroteAt = await lastWrite
  await store.dispatch(stateLoaded(result))
  persistor.loaded()
  store.subscribe(persistor.changed)
  // Writes pending changes now, because the system may kill the app while it is in the background.
  appState.onChange(state => state !== 'active' && void persistor.flush())
  const duration = Date.now() - start
  Store.completeLoading(duration)
  reportEvent(EAnalyticsEvent.STATE_LOADED, {duration})
}

/** Call this if the app can't be rendered with the stored state. Renames the stored file and resets the state to the defaults. */
export async function setStateAside() {
  await moveAside(ITEM).catch(error => reportFailure('Failed to back up the unusable state', error))
  await Store.dispatch(stateLoaded({error: new Error('Failed to render the app with the stored state')}))
}
