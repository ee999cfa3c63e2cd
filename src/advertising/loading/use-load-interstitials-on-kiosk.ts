import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'

import {readersStore} from '#/advertising/interstitials/readers-store'

/** Loads advertisements in advance when the kiosk gets the focus: `useKioskPreloading()` waits for `setKioskFocused(true)`. */
export function useLoadInterstitialsOnKiosk() {
  const isFocused = useIsFocused()
  useEffect(() => {
    readersStore.getState().setKioskFocused(isFocused)
    return () => readersStore.getState().setKioskFocused(false)
  }, [isFocused])
}
