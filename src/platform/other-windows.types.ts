import type {Unsubscribe} from './subscription'

/** Further windows of a browser with the same application: they share what is stored, but no memory. */
export type OtherWindows = {
  /** False where there is only ever one. */
  mayExist: boolean
  areOpen: () => Promise<boolean>
  /** Does some work while no other window does work of that name. */
  withExclusiveLock: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>
  /** Does some work while it holds what has that name, as other windows may do too. */
  withSharedLock: <Result>(name: string, work: () => Promise<Result>) => Promise<Result>
  /** Does some work with those that no window holds; until it is done, whoever wants to hold one of them waits. */
  withUnlocked: <Result>(names: string[], work: (unheld: string[]) => Promise<Result>) => Promise<Result>
  /** Reaches those that listen, but not this one. */
  tell: (message: string) => void
  /** In a browser the listener is also called when this window becomes visible. */
  onTold: (message: string, listener: () => void) => Unsubscribe
}
