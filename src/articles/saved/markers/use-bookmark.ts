import {useNavigation} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

import {getCachedMarkers, isBookmarked, useContentMarkerStore} from './marker-cache'
import type {ArticleOfEdition} from './marker-log'
import {fetchMarkers, toggleBookmark} from './toggle-bookmark'

/** Whether an article is saved. The state is requested from the backend each time another article is displayed. */
export function useBookmark(article: ArticleOfEdition) {
  const {contentReference, contentId, publicationPageId} = article
  const isSet = useContentMarkerStore(({contentMarkerCache}) => isBookmarked(contentMarkerCache[contentReference]))
  const navigation = useNavigation()

  const fetchBookmark = useEffectEvent((signal: AbortSignal) => void fetchMarkers(article, signal))
  useEffect(() => {
    const controller = new AbortController()
    fetchBookmark(controller.signal)
    return () => controller.abort()
  }, [contentReference, contentId, publicationPageId])

  /**
   * Inverts the current state, which may be newer than the rendered one. The request is cancelled only if the screen is closed.
   */
  const toggle = () => {
    const abortController = new AbortController()
    const stopListening = navigation.addListener('beforeRemove', () => abortController.abort())
    const shouldBeSet = !isBookmarked(getCachedMarkers(contentReference))
    return toggleBookmark(article, shouldBeSet, abortController.signal).finally(stopListening)
  }
  return {isSet, toggle}
}
