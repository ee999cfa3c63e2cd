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
  const lastArticle = useRef<number>(undefined)
  const isWanted = config.articleViewer.backNavigationBehavior === 'navigateToSectionOnCurrentPage'

  const follow = useEffectEvent(({routes, index}: NavigationState) => {
    const top = routes[index]
    if (top?.name === EAppRouteName.ARTICLE_VIEWER) {
      lastArticle.current = (top.params as {publicationPageId?: number} | undefined)?.publicationPageId ?? lastArticle.current
      return
    }
    if (lastArticle.current === undefined || routes.some(({name}) => name === EAppRouteName.ARTICLE_VIEWER)) return
    const article = allPages.find(({publicationPageId}) => publicationPageId === lastArticle.current)
    lastArticle.current = undefined
    const wanted = article?.parentPublicationPageId || article?.publicationPageId
    const pageIndex = pages.findIndex(({publicationPageId}) => publicationPageId === wanted)
    if (pageIndex >= 0) goToPage(pageIndex)
  })
  useEffect(
    () => (isWanted ? navigation.addListener('state', ({data}) => follow(data.state)) : undefined),
    [navigation, isWanted],
  )
}
