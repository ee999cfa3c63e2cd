import type {Action, Unsubscribe} from '@reduxjs/toolkit'

export interface PersistedPart {
  _persist: {version: number; rehydrated: boolean}
}

export interface StateStore {
  /** Resolves once the reducers have handled the action. */
  dispatch: (action: Action) => Promise<unknown>
  getState: () => PersistedPart
  subscribe: (listener: () => void) => Unsubscribe
}

export interface Persistor {
  /** Writes all pending changes now. Resolves once they are written. */
  flush: () => Promise<void>
}

let store: StateStore | undefined
let persistor: Persistor | undefined
let completeLoading: (milliseconds: number) => void
const loadingTime = new Promise<number>(resolve => (completeLoading = resolve))

/** The Redux store for code outside React. Before `init`, its methods do nothing. */
export const Store = {
  /** Whether the stored state has been loaded. */
  rehydrated: false,

  /**
   * When the previous session last wrote its state, in seconds since 1970. Changes after that were lost if the window was closed
   * or the app crashed.
   */
  lastRunWroteAt: undefined as number | undefined,

  init(newStore: StateStore, newPersistor: Persistor) {
    store = newStore
    persistor = newPersistor
  },

  get persistor() {
    return persistor
  },

  /** Resolves once the new state can be read. */
  async dispatch(action: Action): Promise<void> {
    await store?.dispatch(action)
  },

  /** The type parameter names the slices that the caller reads: `Store.getState<{device: DeviceState}>()?.device`. */
  getState<Part extends object = object>() {
    return store?.getState() as (Part & PersistedPart) | undefined
  },

  subscribe: (listener: () => void): Unsubscribe => store?.subscribe(listener) ?? (() => undefined),

  /** Resolves with the loading time in milliseconds as soon as the stored state is loaded. */
  waitUntilStoreIsLoaded: () => loadingTime,

  flushPersistor: () => persistor?.flush(),

  /** Called once, when the reducers have received the loaded state. */
  completeLoading(milliseconds: number) {
    Store.rehydrated = true
    completeLoading(milliseconds)
  },
}
