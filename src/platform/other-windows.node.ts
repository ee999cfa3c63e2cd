import type {OtherWindows} from './other-windows.types'
import {createEmitter} from './subscription'

const broadcasts = createEmitter<string>()
let lastOperation: Promise<unknown> = Promise.resolve()

/** If `mayExist` is set, each Redux store in the test process acts like a browser window of its own. */
export const otherWindows: OtherWindows = {
  mayExist: false,
  areOpen: async () => otherWindows.mayExist,
  withExclusiveLock: (_name, work) => {
    const operation = lastOperation.then(work)
    lastOperation = operation.catch(() => undefined)
    return operation
  },
  withSharedLock: (_name, work) => work(),
  withUnlocked: (names, work) => work(names),
  broadcast: message => void (otherWindows.mayExist && broadcasts.emit(message)),
  onBroadcast: (message, listener) => broadcasts.subscribe(receivedMessage => void (receivedMessage === message && listener())),
}
