import {hide, preventAutoHideAsync} from 'expo-splash-screen'
import {useEffect} from 'react'

void preventAutoHideAsync().catch(() => undefined)

/** Phones keep the picture that the system shows at the start until the application takes its place. */
export function StartPicture() {
  useEffect(() => hide, [])
  return null
}

/** Once hidden, that picture doesn't come back. */
export const START_PICTURE_STAYS = 0
