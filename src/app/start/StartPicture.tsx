import {hide, preventAutoHideAsync} from 'expo-splash-screen'
import {useEffect} from 'react'

void preventAutoHideAsync().catch(() => undefined)

/** Displays nothing itself: the native splash screen stays visible until this component is unmounted. */
export function StartPicture() {
  useEffect(() => hide, [])
  return null
}

/**
 * Delay before the loading indicator is displayed (ms). It is 0, because the native splash screen is already hidden at that time,
 * and the window would be empty during a delay.
 */
export const LOADING_INDICATOR_DELAY = 0
