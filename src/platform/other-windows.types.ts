import type {Unsubscribe} from './subscription'

/** Coordinates several browser windows of the application. They share the storage but no memory. */
export type OtherWindows = {
  /** False on platforms with a single window. */
  mayExist: boolean
  areOpen: () => Promise<boolean>
  /** Runs `work` while no other window has a lock with this name. */
  withExclusiveLock: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>
  /** Runs `work` with a shared lock. Other windows may have a shared lock with the same name at the same time. */
  withSharedLock: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>
  /** Runs `work` with those of the names that no window has locked. They stay locked until it has finished. */
  withUnlocked: <Result>(names: string[], work: (unheld: string[]) => Promise<Result>) => Promise<Result>
  /** Sends a message to all other windows. */
  broadcast: (message: string) => void
  /** In a browser the listener is also called when this window becomes visible. */
  onBroadcast: (message: string, listener: () => void) => Unsubscribe
}
