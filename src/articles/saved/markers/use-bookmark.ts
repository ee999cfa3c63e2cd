import {useNavigation} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

import {getCachedMarkers, isBookmarked, useContentMarkerStore} from './marker-cache'
import type {ArticleOfEdition} from './marker-log'
import {fetchMarkers, toggleBookmark} from './toggle-bookmark'

/** Whether an article is saved, asked afresh for each article that comes into view. */
export function useBookmark(article: ArticleOfEdition) {
  const {contentReference, contentId, publicationPageId} = article
  const isSet = useContentMarkerStore(({contentMarkerCache}) => isBookmarked(contentMarkerCache[contentReference]))
  const navigation = useNavigation()

  const fetch = useEffectEvent((signal: AbortSignal) => void fetchMarkers(article, signal))
  useEffect(() => {
    const controller = new AbortController()
    fetch(controller.signal)
    return () => controller.abort()
  }, [contentReference, contentId, publicationPageId])

  /** Turns what holds at this moment, which may be newer than what was drawn last. Another page doesn't call it off. */
  const toggle = () => {
    const leaving = new AbortController()
    const stopListening = navigation.addListener('beforeRemove', () => leaving.abort())
    const isWished = !isBookmarked(getCachedMarkers(contentReference))
    return toggleBookmark(article, isWished, leaving.signal).finally(stopListening)
  }
  return {isSet, toggle}
}
