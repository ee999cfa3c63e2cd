import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'

import {readersStore} from '#/advertising/interstitials/readers-store'

/** Used by the kiosk. Reports whether it has the focus, so that advertisements can be loaded in advance. */
export function useLoadInterstitialsOnKiosk() {
  const isFocused = useIsFocused()
  useEffect(() => {
    readersStore.getState().setKioskFocused(isFocused)
    return () => readersStore.getState().setKioskFocused(false)
  }, [isFocused])
}
