import {useFocusEffect} from '@react-navigation/native'
import {useCallback} from 'react'

import {prioritizeCovers} from '#/downloads/covers/covers'

/** While the screen is focused, these covers are downloaded before others. */
export function usePrioritizedCovers(ids: (number | string)[], {areSeen = false} = {}) {
  // A string, because `ids` is a new array on each render.
  const joinedIds = ids.join()
  useFocusEffect(useCallback(() => prioritizeCovers(joinedIds.split(','), {areSeen}), [joinedIds, areSeen]))
}
