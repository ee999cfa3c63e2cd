import {useEffect, useEffectEvent, useRef} from 'react'

import {getCachedMarkers, isBookmarked, useContentMarkerStore} from './marker-cache'
import type {ArticleOfEdition} from './marker-log'
import {fetchMarkers, toggleBookmark} from './toggle-bookmark'

/** Whether an article is saved, asked afresh for each article that comes into view. */
export function useBookmark(article: ArticleOfEdition) {
  const {contentReference, contentId, publicationPageId} = article
  const isSet = useContentMarkerStore(({contentMarkerCache}) => isBookmarked(contentMarkerCache[contentReference]))
  const leaving = useRef<AbortController>(undefined)
  useEffect(() => {
    const controller = new AbortController()
    leaving.current = controller
    return () => controller.abort()
  }, [])

  const fetch = useEffectEvent((signal: AbortSignal) => void fetchMarkers(article, signal))
  useEffect(() => {
    const controller = new AbortController()
    fetch(controller.signal)
    return () => controller.abort()
  }, [contentReference, contentId, publicationPageId])

  return {
    isSet,
    /** Turns what holds at this moment, which may be newer than what was drawn last. */
    toggle: () => toggleBookmark(article, !isBookmarked(getCachedMarkers(contentReference)), leaving.current?.signal),
  }
}
