import type {OtherWindows} from './other-windows.types'
import {createEmitter} from './subscription'

const told = createEmitter<string>()
let last: Promise<unknown> = Promise.resolve()

/** If `mayExist` is set, each Redux store in the test process acts like a browser window of its own. */
export const otherWindows: OtherWindows = {
  mayExist: false,
  areOpen: async () => otherWindows.mayExist,
  withExclusiveLock: (_name, work) => {
    const next = last.then(work)
    last = next.catch(() => undefined)
    return next
  },
  withSharedLock: (_name, work) => work(),
  withUnlocked: (names, work) => work(names),
  broadcast: message => void (otherWindows.mayExist && told.emit(message)),
  onBroadcast: (message, listener) => told.subscribe(heard => void (heard === message && listener())),
}
