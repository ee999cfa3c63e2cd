import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'

import {readersStore} from '#/advertising/interstitials/readers-store'

/** Reports whether the kiosk has the focus. While it has, `useKioskPreloading()` loads advertisements in advance. */
export function useLoadInterstitialsOnKiosk() {
  const isFocused = useIsFocused()
  useEffect(() => {
    readersStore.getState().setKioskFocused(isFocused)
    return () => readersStore.getState().setKioskFocused(false)
  }, [isFocused])
}
