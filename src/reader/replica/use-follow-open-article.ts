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

/**
 * An article must stay open for this many milliseconds before the reader behind it turns to its page. This prevents page turns
 * while the user swipes quickly through articles.
 */
const AFTER_SWIPE = 1500

/**
 * Turns the reader to the page of the article that is open in the article viewer, so that the user sees this page when they close
 * the article.
 */
export function useFollowOpenArticle(manifest: AManifest, goToPage: (pageIndex: number) => void) {
  const navigation = useNavigation()
  const waiting = useRef<{pageIndex: number; timer: ReturnType<typeof setTimeout>}>(undefined)

  const turn = useEffectEvent(() => {
    if (!waiting.current) return
    clearTimeout(waiting.current.timer)
    goToPage(waiting.current.pageIndex)
    waiting.current = undefined
  })
  const follow = useEffectEvent(({routes, index}: NavigationState) => {
    const top = routes[index]
    if (top?.name !== EAppRouteName.ARTICLE_VIEWER) return turn()
    const {publicationIdentifier, pages, publicationPageId} = top.params as ArticleParams
    if (publicationIdentifier.publicationId !== manifest.publicationId) return
    const article = pages.flat().find(page => page.publicationPageId === publicationPageId)
    const pageId = article && manifest.pageNumberToPublicationPageId(article.pageNumber)
    const pageIndex = pageId === undefined ? undefined : manifest.pageIdToPageIndex(pageId)
    if (pageIndex === undefined) return
    clearTimeout(waiting.current?.timer)
    waiting.current = {pageIndex, timer: setTimeout(() => turn(), AFTER_SWIPE)}
  })
  useEffect(() => navigation.addListener('state', ({data}) => follow(data.state)), [navigation])
}
