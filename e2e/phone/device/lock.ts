import {host, isIos} from './host'

/** Whether the app's files are inaccessible. After a reboot, iOS can start an app before the user has unlocked the phone. */
let isShut = isIos && !!host.storage.isLockedAtStart

export const unlock = () => void (isShut = false)

export const assertUnlocked = () => {
  if (isShut) throw new Error('The file couldn’t be opened because you don’t have permission to view it.')
}
