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
  pages: WebViewPublicationPage[],
  allPages: WebViewPublicationPage[],
  goToPage: (pageIndex: number) => void,
) {
  const navigation = useNavigation()
  const lastArticleId = useRef<number>(undefined)
  const isEnabled = config.articleViewer.backNavigationBehavior === 'navigateToSectionOnCurrentPage'

  const handleNavigation = useEffectEvent(({routes, index}: NavigationState) => {
    const topRoute = routes[index]
    if (topRoute?.name === EAppRouteName.ARTICLE_VIEWER) {
      const params = topRoute.params as {publicationPageId?: number} | undefined
      lastArticleId.current = params?.publicationPageId ?? lastArticleId.current
      return
    }
    const isViewerOpen = routes.some(({name}) => name === EAppRouteName.ARTICLE_VIEWER)
    if (lastArticleId.current === undefined || isViewerOpen) return
    const article = allPages.find(({publicationPageId}) => publicationPageId === lastArticleId.current)
    lastArticleId.current = undefined
    // An article belongs to a page of the edition, unless it is such a page itself.
    const targetPageId = article?.parentPublicationPageId || article?.publicationPageId
    const pageIndex = pages.findIndex(({publicationPageId}) => publicationPageId === targetPageId)
    if (pageIndex >= 0) goToPage(pageIndex)
  })
  useEffect(
    () => (isEnabled ? navigation.addListener('state', ({data}) => handleNavigation(data.state)) : undefined),
    [navigation, isEnabled],
  )
}
