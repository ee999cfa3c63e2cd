import {useFocusEffect} from '@react-navigation/native'
import {useCallback} from 'react'

import {lookAtCovers} from '#/downloads/covers/covers'

/** Downloads these covers before others while the screen is focused. */
export function useLookAtCovers(ids: (number | string)[], {areSeen = false} = {}) {
  const list = ids.join()
  useFocusEffect(useCallback(() => lookAtCovers(list.split(','), {areSeen}), [list, areSeen]))
}
