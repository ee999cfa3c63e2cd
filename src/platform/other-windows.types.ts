import type {Unsubscribe} from './subscription'

/** Coordinates several browser windows that display the app. They share the storage but no memory. */
export type OtherWindows = {
  /** False on platforms with a single window. */
  mayExist: boolean
  areOpen: () => Promise<boolean>
  /** Runs `work` with an exclusive lock. Waits until no other window has a lock with this name. */
  withExclusiveLock: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>
  /** Runs `work` with a shared lock. Other windows may have a shared lock with the same name at the same time. */
  withSharedLock: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>
  /**
   * Locks those names that no other window has locked, and passes them to `work`. Releases the locks when `work` has finished.
   */
  withUnlocked: <Result>(names: string[], work: (unlockedNames: string[]) => Promise<Result>) => Promise<Result>
  /** Sends a message to all other windows. */
  broadcast: (message: string) => void
  /** In a browser, the listener is also called when this window becomes visible, because the window may have missed messages. */
  onBroadcast: (message: string, listener: () => void) => Unsubscribe
}
