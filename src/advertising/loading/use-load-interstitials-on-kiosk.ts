import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'

import {readersStore} from '#/advertising/interstitials/readers-store'

/** Reports whether the kiosk has the focus, so that advertisements are loaded before an edition is opened. */
export function useLoadInterstitialsOnKiosk() {
  const isFocused = useIsFocused()
  useEffect(() => {
    readersStore.getState().setKioskFocused(isFocused)
    return () => readersStore.getState().setKioskFocused(false)
  }, [isFocused])
}
