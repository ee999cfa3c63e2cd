import {BackHandler} from 'react-native'

import type {Unsubscribe} from './subscription'

/**
 * Adds a listener for Android's back button. The latest listener is called first. If it returns true, no other listener is
 * called.
 */
export const onBackButton = (listener: () => boolean): Unsubscribe => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
  return () => subscription.remove()
}
