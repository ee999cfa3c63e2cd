import {type NavigationState, useNavigation} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'

import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAppRouteName} from '#/core/navigation/routes'

interface ArticleParams {
  publicationIdentifier: PublicationIdentifier
  pages: WebViewPublicationPage[][]
  publicationPageId: number
}

/** An article must stay open for this many milliseconds before the reader behind it turns to its page. */
const TURN_DELAY_MILLIS = 1500

/**
 * Turns the reader to the page of the article that is open in the article viewer, so that the user sees this page when they close
 * the article.
 */
export function useFollowOpenArticle(manifest: AManifest, goToPage: (pageIndex: number) => void) {
  const navigation = useNavigation()
  const pendingTurn = useRef<{pageIndex: number; timer: ReturnType<typeof setTimeout>}>(undefined)

  const turnToPendingPage = useEffectEvent(() => {
    if (!pendingTurn.current) return
    clearTimeout(pendingTurn.current.timer)
    goToPage(pendingTurn.current.pageIndex)
    pendingTurn.current = undefined
  })
  const handleNavigation = useEffectEvent(({routes, index}: NavigationState) => {
    const topRoute = routes[index]
    // The user has left the article, so the reader turns without the delay.
    if (topRoute?.name !== EAppRouteName.ARTICLE_VIEWER) return turnToPendingPage()
    const {publicationIdentifier, pages, publicationPageId} = topRoute.params as ArticleParams
    if (publicationIdentifier.publicationId !== manifest.publicationId) return
    // In the article viewer, each article is a page with its own id. The printed page is found by its number.
    const article = pages.flat().find(page => page.publicationPageId === publicationPageId)
    const pageId = article && manifest.pageNumberToPublicationPageId(article.pageNumber)
    const pageIndex = pageId === undefined ? undefined : manifest.pageIdToPageIndex(pageId)
    if (pageIndex === undefined) return
    clearTimeout(pendingTurn.current?.timer)
    // The delay prevents page turns while the user swipes quickly through articles.
    pendingTurn.current = {pageIndex, timer: setTimeout(() => turnToPendingPage(), TURN_DELAY_MILLIS)}
  })
  useEffect(() => navigation.addListener('state', ({data}) => handleNavigation(data.state)), [navigation])
}
