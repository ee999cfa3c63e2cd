import {useEffect, useState} from 'react'

import type {PushTopicCategory} from '#/core/config/groups/notifications'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

/** Returns the categories with these ids, in the order of the ids. Returns all categories if none of the ids exists. */
function pickCategories(categories: PushTopicCategory[], ids: string[]) {
  const selectedCategories = ids.flatMap(id => categories.find(({categoryId}) => categoryId === id) ?? [])
  return selectedCategories.length ? selectedCategories : categories
}

export function useTopicCategories(categoryIds: Iterable<string> = []) {
  const [categories, setCategories] = useState<PushTopicCategory[]>([])
  // A string, so that a new array with the same ids doesn't run the effect again.
  const key = JSON.stringify([...categoryIds])
  useEffect(() => {
    void RemoteConfigService.getTopics().then(topics => setCategories(pickCategories(topics, JSON.parse(key))))
  }, [key])
  return categories
}
