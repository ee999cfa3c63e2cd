import {hide, preventAutoHideAsync} from 'expo-splash-screen'
import {useEffect} from 'react'

void preventAutoHideAsync().catch(() => undefined)

/** Phones keep the native splash screen until this component is unmounted. */
export function StartPicture() {
  useEffect(() => hide, [])
  return null
}

/**
 * How long to wait (ms) before the loading indicator is shown. The native splash screen can't be shown again once it is hidden.
 */
export const LOADING_INDICATOR_DELAY = 0
