import {configureStore, type Store as ReduxStore} from '@reduxjs/toolkit'
import createSagaMiddleware from 'redux-saga'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {reportFailure} from '#/core/failures/report-failure'
import {appState} from '#/platform/app-state'

import {loadState} from './load-state'
import {loggingMiddleware} from './logging-middleware'
import type {Migrations} from './migrations'
import {createRootReducer} from './root-reducer'
import {createSharedState, type SharedState} from './shared-state'
import {isStored, type Slice} from './slice'
import {copyStateFile, getWriteTime} from './state-file'
import {stateLoaded, type StoredState} from './state-loaded'
import {createStateWriter, type StateWriter} from './state-writer'
import {type StateStore, Store} from './store'

/** Name of the stored state. Earlier app versions used it as the key in the key-value store. */
const STATE_KEY = 'persist:persisted'

/**
 * Subscribers of the store are notified of batched actions after this many milliseconds, or together with the next action that
 * isn't batched.
 */
const BATCH_DELAY_MILLIS = 100

interface Setup {
  slices: Slice[]
  /** The root saga. It starts immediately, so it should first wait for `stateLoaded`. */
  rootFlow: () => Generator
  migrations?: Migrations
}

/** Creates the store, starts the root saga and starts to load the stored state. */
export function createStore({slices, rootFlow, migrations = {}}: Setup) {
  const sagaMiddleware = createSagaMiddleware({
    onError: error => reportFailure('The root saga has stopped', error),
  })
  const store = configureStore({
    reducer: createRootReducer(slices),
    middleware: () => [loggingMiddleware, sagaMiddleware] as never,
    enhancers: getDefaultEnhancers => getDefaultEnhancers({autoBatch: {type: 'timer', timeout: BATCH_DELAY_MILLIS}}),
    devTools: false,
  }) as unknown as ReduxStore & StateStore

  sagaMiddleware.run(rootFlow)
  const unstoredSlices = new Set(slices.filter(slice => !isStored(slice)).map(({name}) => name))
  const encryptedSlices = new Set(slices.filter(({stored}) => stored === 'encrypted').map(({name}) => name))
  // Browser windows share the state file. This object detects and merges what other windows have written to it.
  const sharedState = createSharedState(STATE_KEY, slices, store.dispatch)
  const getSlicesToStore = () => {
    const state = store.getState()
    if (!state._persist.rehydrated) return undefined
    return Object.fromEntries(Object.entries(state).filter(([name]) => !unstoredSlices.has(name)))
  }
  const shouldEncrypt = (name: string) => encryptedSlices.has(name)
  // Each slice decides which of its changes can be written later, because losing them would do little harm.
  const canWriteLater = (name: string, previousSlice: unknown, currentSlice: unknown) =>
    slices.find(slice => slice.name === name)?.canWriteLater(previousSlice, currentSlice) ?? false
  const stateWriter = createStateWriter(STATE_KEY, getSlicesToStore, shouldEncrypt, canWriteLater, sharedState)
  Store.init(store, stateWriter)
  void loadStoredState(store, stateWriter, {slices, migrations, sharedState})
  return {store, persistor: stateWriter}
}

async function loadStoredState(
  reduxStore: StateStore,
  stateWriter: StateWriter,
  {slices, migrations, sharedState}: Required<Omit<Setup, 'rootFlow'>> & {sharedState: SharedState},
) {
  const startTime = Date.now()
  // Awaited later, so that the state is loaded at the same time.
  const lastWriteTimePromise = getWriteTime(STATE_KEY).catch(() => undefined)
  // Saves the file's modification time before the file is read, so that later changes by other browser windows are noticed.
  await sharedState.checkFileTime().catch(error => reportFailure('Failed to check the file of the stored state', error))
  // If this fails, the app starts with the defaults. `loadState` has then copied the unreadable data to another file.
  const result = await loadState(STATE_KEY, migrations, slices).then(
    state => ({state}),
    (error: unknown) => ({error}),
  )
  // `Store` gives code outside React access to `reduxStore`.
  Store.lastRunWroteAt = await lastWriteTimePromise
  await reduxStore.dispatch(stateLoaded(result))
  stateWriter.handleLoaded()
  reduxStore.subscribe(stateWriter.handleChange)
  // Writes pending changes now, because the system may kill the app while it is in the background.
  appState.onChange(state => state !== 'active' && void stateWriter.flush())
  const duration = Date.now() - startTime
  Store.completeLoading(duration)
  reportEvent(EAnalyticsEvent.STATE_LOADED, {duration})
}

/**
 * Call this if the app can't be rendered with the stored state. Copies the stored file and resets all slices to their defaults, except
 * `keptSlices`. Returns a function that restores the state and deletes the copy.
 */
export async function setStateAside(keptSlices: string[]) {
  const state = Store.getState<StoredState>()
  const deleteCopy = await copyStateFile(STATE_KEY).catch(error => reportFailure('Failed to back up the unusable state', error))
  await Store.dispatch(stateLoaded({keptSlices, error: new Error('Failed to render the app with the stored state')}))
  return async () => {
    await Store.dispatch(stateLoaded({keptSlices, state}))
    // Until the restored state is written, it may exist only in the copy.
    await Store.flushPersistor()
    await deleteCopy?.()
  }
}
