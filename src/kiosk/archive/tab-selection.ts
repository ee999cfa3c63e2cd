import {useFocusEffect, useRoute} from '@react-navigation/native'
import {useCallback, useEffect} from 'react'

import type {ArchiveCategory} from '#/catalogue/publication-lists/archive-selectors'
import {config} from '#/core/config/config'
import {useAppState} from '#/ui/use-app-state'

import {setCurrentActiveTabIndex, useArchiveStore} from './archive-store'
import {getArchiveCategoryIndexFromArchiveTabIndex, getArchiveTabIndexFromArchiveCategory} from './archive-tabs'

export const showCategory = (category: ArchiveCategory) =>
  setCurrentActiveTabIndex(getArchiveTabIndexFromArchiveCategory(category) ?? 0)

/**
 * Selects the tab that is named in a link. The name remains in the route's parameters, so the tab is selected again whenever the
 * archive gets the focus, the user returns to the app, or `categories` change.
 */
export function useTabFromLink(categories: ArchiveCategory[]) {
  const {params} = useRoute()
  const isAppActive = useAppState() === 'active'
  const showNamedTab = useCallback(() => {
    const tabName = (params as {tab?: string} | undefined)?.tab?.toLowerCase()
    const category = categories.find(({name}) => name.toLowerCase() === tabName)
    if (isAppActive && category) showCategory(category)
  }, [isAppActive, categories, params])
  useFocusEffect(showNamedTab)
}

/** If the selected tab has no editions left, selects the default tab or the first one that has editions. */
export function useFallbackTab(categories: ArchiveCategory[]) {
  const tabIndex = useArchiveStore(({currentActiveTabIndex}) => currentActiveTabIndex)
  useEffect(() => {
    const hasEditions = (index: number) => getArchiveCategoryIndexFromArchiveTabIndex(categories, index) >= 0
    const [firstCategory] = categories
    if (!firstCategory || hasEditions(tabIndex)) return
    if (hasEditions(config.archive.defaultTabIndex)) setCurrentActiveTabIndex(config.archive.defaultTabIndex)
    else showCategory(firstCategory)
  }, [tabIndex, categories])
}
