import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'

import {readersStore} from '#/advertising/interstitials/readers-store'

/** Has advertisements loaded before an edition is chosen. */
export function useLoadInterstitialsOnKiosk() {
  const isFocused = useIsFocused()
  useEffect(() => {
    readersStore.getState().setKioskFocused(isFocused)
    return () => readersStore.getState().setKioskFocused(false)
  }, [isFocused])
}
