import {useFocusEffect} from '@react-navigation/native'
import {useCallback} from 'react'

import {prioritizeCovers} from '#/downloads/covers/covers'

/** Downloads these covers before others while the screen is focused. */
export function usePrioritizedCovers(ids: (number | string)[], {areSeen = false} = {}) {
  const list = ids.join()
  useFocusEffect(useCallback(() => prioritizeCovers(list.split(','), {areSeen}), [list, areSeen]))
}
