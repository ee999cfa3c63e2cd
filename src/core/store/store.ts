import type {Action, Unsubscribe} from '@reduxjs/toolkit'

export interface PersistedPart {
  _persist: {version: number; rehydrated: boolean}
}

export interface StateStore {
  /** Settles once the action has reached the reducers. */
  dispatch: (action: Action) => Promise<unknown>
  getState: () => PersistedPart
  subscribe: (listener: () => void) => Unsubscribe
}

export interface Persistor {
  /** Writes every pending change now; settles once it is written. */
  flush: () => Promise<void>
}

let store: StateStore | undefined
let persistor: Persistor | undefined
let completeLoading: (milliseconds: number) => void
const loading = new Promise<number>(resolve => (completeLoading = resolve))

/** The state store for code outside the screens. Before `init` it does nothing and gives nothing. */
export const Store = {
  /** Whether the stored state has been loaded. */
  rehydrated: false,

  /** Seconds since 1970. A window may close, and the application crash, before the last changes are written. */
  lastRunWroteAt: undefined as number | undefined,

  init(newStore: StateStore, newPersistor: Persistor) {
    store = newStore
    persistor = newPersistor
  },

  get persistor() {
    return persistor
  },

  /** Settles once the new state can be read. */
  async dispatch(action: Action): Promise<void> {
    await store?.dispatch(action)
  },

  /** The caller names the part of the state that it reads: `Store.getState<{device: DeviceState}>()?.device`. */
  getState<Part extends object = object>() {
    return store?.getState() as (Part & PersistedPart) | undefined
  },

  subscribe: (listener: () => void) => store?.subscribe(listener),

  /** Completes with the milliseconds that loading took; at once when it is over. */
  waitUntilStoreIsLoaded: () => loading,

  flushPersistor: () => persistor?.flush(),

  /** Called once, when the loaded state has reached the reducers. */
  completeLoading(milliseconds: number) {
    Store.rehydrated = true
    completeLoading(milliseconds)
  },
}
