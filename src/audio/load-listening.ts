import {isInternetAccessible} from '#/core/device/connection-info'

import {mediaPlayerAlert} from './player/media-player-alert'

export const loadListening = () => import('./listening')

/** Use this when the user is waiting for audio: it shows an alert if the code can't be loaded. */
export async function loadListeningOrAlert() {
  try {
    return await loadListening()
  } catch (error) {
    mediaPlayerAlert({hasInternet: isInternetAccessible()})
    throw error
  }
}
