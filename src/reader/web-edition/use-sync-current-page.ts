import {type NavigationState, useNavigation} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'

import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import {config} from '#/core/config/config'
import {EAppRouteName} from '#/core/navigation/routes'

/**
 * When the article viewer closes, turns to the page of the article that was displayed last. Does nothing unless this is enabled
 * in the configuration.
 */
export function useSyncCurrentPageIndex(
  /** The pages that the reader displays. */
  pages: WebViewPublicationPage[],
  /** Also contains the articles that only the article viewer displays. */
  allPages: WebViewPublicationPage[],
  goToPage: (pageIndex: number) => void,
) {
  const navigation = useNavigation()
  const lastViewedPageId = useRef<number>(undefined)
  const isEnabled = config.articleViewer.backNavigationBehavior === 'navigateToSectionOnCurrentPage'

  const handleNavigation = useEffectEvent(({routes, index}: NavigationState) => {
    const topRoute = routes[index]
    if (topRoute?.name === EAppRouteName.ARTICLE_VIEWER) {
      const params = topRoute.params as {publicationPageId?: number} | undefined
      lastViewedPageId.current = params?.publicationPageId ?? lastViewedPageId.current
      return
    }
    const isViewerOpen = routes.some(({name}) => name === EAppRouteName.ARTICLE_VIEWER)
    if (lastViewedPageId.current === undefined || isViewerOpen) return
    const viewedPage = allPages.find(({publicationPageId}) => publicationPageId === lastViewedPageId.current)
    lastViewedPageId.current = undefined
    // Articles have a parent page in the reader. Pages without a parent are displayed in the reader themselves.
    const targetPageId = viewedPage?.parentPublicationPageId || viewedPage?.publicationPageId
    const pageIndex = pages.findIndex(({publicationPageId}) => publicationPageId === targetPageId)
    if (pageIndex >= 0) goToPage(pageIndex)
  })
  useEffect(
    () => (isEnabled ? navigation.addListener('state', ({data}) => handleNavigation(data.state)) : undefined),
    [navigation, isEnabled],
  )
}
