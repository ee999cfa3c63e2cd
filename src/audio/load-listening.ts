import {isInternetAccessible} from '#/core/device/connection-facts'

import {mediaPlayerAlert} from './player/media-player-alert'

export const loadListening = () => import('./listening')

/** The same for a reader who waits to hear something: he is told when it can't be fetched. */
export async function loadToHear() {
  try {
    return await loadListening()
  } catch (error) {
    mediaPlayerAlert({hasInternet: isInternetAccessible()})
    throw error
  }
}
