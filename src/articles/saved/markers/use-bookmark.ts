import {useEffect, useEffectEvent} from 'react'

import {isBookmarked, useContentMarkerStore} from './marker-cache'
import type {ArticleOfEdition} from './marker-log'
import {fetchMarkers, toggleBookmark} from './toggle-bookmark'

/** Whether an article is saved. The state is requested from the backend each time another article is displayed. */
export function useBookmark(article: ArticleOfEdition) {
  const {contentReference, contentId, publicationPageId} = article
  const isSet = useContentMarkerStore(({contentMarkerCache}) => isBookmarked(contentMarkerCache[contentReference]))

  const fetchBookmark = useEffectEvent((signal: AbortSignal) => void fetchMarkers(article, signal))
  useEffect(() => {
    const controller = new AbortController()
    fetchBookmark(controller.signal)
    return () => controller.abort()
  }, [contentReference, contentId, publicationPageId])

  /**
   * Inverts the state that was displayed when the user pressed the button. If they have closed the edition since then, the cache
   * is already empty. The request continues if the user closes the screen.
   */
  const toggle = () => toggleBookmark(article, !isSet)
  return {isSet, toggle}
}
