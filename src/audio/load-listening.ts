import {isInternetAccessible} from '#/core/device/connection-facts'

import {mediaPlayerAlert} from './player/media-player-alert'

export const loadListening = () => import('./listening')

/** For actions of a user who is waiting for audio: shows an alert if the code can't be loaded. */
export async function loadToHear() {
  try {
    return await loadListening()
  } catch (error) {
    mediaPlayerAlert({hasInternet: isInternetAccessible()})
    throw error
  }
}
