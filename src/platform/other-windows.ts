import type {OtherWindows} from './other-windows.types'

export const otherWindows: OtherWindows = {
  mayExist: false,
  areOpen: async () => false,
  withExclusiveLock: (_name, work) => work(),
  withSharedLock: (_name, work) => work(),
  withUnlocked: (names, work) => work(names),
  broadcast: () => undefined,
  onBroadcast: () => () => undefined,
}
