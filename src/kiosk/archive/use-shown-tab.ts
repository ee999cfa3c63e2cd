/*
 * Decides which archive tab is selected, from the route's `tab` parameter and from the categories
 * passed in. Two effects write the same index in the archive store: one applies the linked name,
 * the other moves away from a tab that has no category in the list.
 */
import {useFocusEffect, useRoute} from '@react-navigation/native'
import {useCallback, useEffect} from 'react'

import type {ArchiveCategory} from '#/catalogue/publication-lists/archive-selectors'
import {config} from '#/core/config/config'
import {useAppState} from '#/ui/use-app-state'

import {setCurrentActiveTabIndex, useArchiveStore} from './archive-store'
import {getArchiveCategoryIndexFromArchiveTabIndex, getArchiveTabIndexFromArchiveCategory} from './archive-tabs'

export const showCategory = (category: ArchiveCategory) =>
  setCurrentActiveTabIndex(getArchiveTabIndexFromArchiveCategory(category) ?? 0)

/** Selects the tab that is named in a link. If the selected tab has no editions left, selects another one. */
export function useShownTab(categories: ArchiveCategory[]) {
  const {params} = useRoute()
  const isActive = useAppState() === 'active'
  const showNamedTab = useCallback(() => {
    const wanted = (params as {tab?: string} | undefined)?.tab?.toLowerCase()
    const category = categories.find(({name}) => name.toLowerCase() === wanted)
    // Without a `tab` parameter, `wanted` is undefined and matches no name, so the current
    // selection stays.
    if (isActive && category) showCategory(category)
  }, [isActive, categories, params])
  // Runs again when the callback changes during focus, so returning to the app reselects the
  // linked tab.
  useFocusEffect(showNamedTab)

  const tabIndex = useArchiveStore(({currentActiveTabIndex}) => currentActiveTabIndex)
  useEffect(() => {
    const hasTab = (index: number) => getArchiveCategoryIndexFromArchiveTabIndex(categories, index) >= 0
    const [first] = categories
    // An empty list leaves the index alone, because there is no tab to move to.
    if (!first || hasTab(tabIndex)) return
    if (hasTab(config.archive.defaultTabIndex)) setCurrentActiveTabIndex(config.archive.defaultTabIndex)
    else showCategory(first)
  }, [tabIndex, categories])
}
