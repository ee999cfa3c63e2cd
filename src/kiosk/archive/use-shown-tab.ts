import {useFocusEffect, useRoute} from '@react-navigation/native'
import {useCallback, useEffect} from 'react'
import {useSelector} from 'react-redux'

import type {ArchiveCategory} from '#/catalogue/publication-lists/archive-selectors'
import {config} from '#/core/config/config'
import {EArchiveType} from '#/core/config/kiosk-words'
import {selectFullyDownloadedPublicationCount} from '#/downloads/state/publication-selectors'
import {useAppState} from '#/ui/use-app-state'

import {setCurrentActiveTabIndex, useArchiveStore} from './archive-store'
import {getArchiveTabIndexFromArchiveCategory} from './archive-tabs'

export const showCategory = (category: ArchiveCategory) =>
  setCurrentActiveTabIndex(getArchiveTabIndexFromArchiveCategory(category) ?? 0)

/** A link may name the tab to show; the tab of the downloaded editions closes with the last of them. */
export function useShownTab(categories: ArchiveCategory[]) {
  const {params} = useRoute()
  const isActive = useAppState() === 'active'
  const showNamedTab = useCallback(() => {
    const wanted = (params as {tab?: string} | undefined)?.tab?.toLowerCase()
    const category = categories.find(({name}) => name.toLowerCase() === wanted)
    if (isActive && category) showCategory(category)
  }, [isActive, categories, params])
  useFocusEffect(showNamedTab)

  const tabIndex = useArchiveStore(({currentActiveTabIndex}) => currentActiveTabIndex)
  const hasDownloads = useSelector(selectFullyDownloadedPublicationCount) > 0
  useEffect(() => {
    const isDownloadedTab = tabIndex === getArchiveTabIndexFromArchiveCategory({key: EArchiveType.DOWNLOADED})
    if (isDownloadedTab && !hasDownloads) setCurrentActiveTabIndex(config.archive.defaultTabIndex)
  }, [tabIndex, hasDownloads])
}
