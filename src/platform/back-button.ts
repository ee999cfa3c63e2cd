import {BackHandler} from 'react-native'

import type {Unsubscribe} from './subscription'

/** Android's back button. The latest listener is asked first; one that answers true ends the matter. */
export const onBackButton = (listener: () => boolean): Unsubscribe => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
  return () => subscription.remove()
}
