import {host, isIos} from './host'

/** An iPhone starts applications also before it was first unlocked. It then lets nobody read or write. */
let isShut = isIos && !!host.storage.isLockedAtStart

export const unlock = () => void (isShut = false)

export const assertUnlocked = () => {
  if (isShut) throw new Error('The file couldn’t be opened because you don’t have permission to view it.')
}
