import {host, isIos} from './host'

/** iOS can start an app before the user has unlocked the phone for the first time. Its files are then inaccessible. */
let isShut = isIos && !!host.storage.isLockedAtStart

export const unlock = () => void (isShut = false)

export const assertUnlocked = () => {
  if (isShut) throw new Error('The file couldn’t be opened because you don’t have permission to view it.')
}
