import {useNavigation} from '@react-navigation/native'

import type {AManifest} from '#/catalogue/manifest/manifest'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {FileLog} from '#/core/file-log/file-log'
import {reportArticleEvent} from '#/reader/edition/reading-report'

import {useArticleRoute} from './use-article-route'

/**
 * Returns a function that closes the article viewer. Only the first call has an effect: a swipe down on the header may also press
 * a button there, and both would close the viewer.
 */
export function useCloseViewer(manifest: AManifest) {
  const navigation = useNavigation()
  const {params, position} = useArticleRoute(manifest)
  return () => {
    if (!navigation.isFocused()) return
    if (position?.isSelectedArticleFound) {
      const {content, pageNumber} = position.page
      const closedArticle = {content, publicationPageId: params.publicationPageId}
      reportArticleEvent(params.publicationIdentifier, EAnalyticsEvent.CLOSED_ARTICLE_VIEWER, closedArticle, {pageNumber})
    } else FileLog.warning('ArticleViewer tried to close for a page not provided', {publicationPageId: params.publicationPageId})
    navigation.goBack()
  }
}
