import {useRef} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportPagesEvent, reportEditionEvent} from '#/reader/edition/reading-report'
import {useOnGoToBackground, useOnReturnFromBackground, useWillBlur, useWillFocus} from '#/ui/navigation/screen-lifecycle'

/**
 * Reports to analytics which pages are on screen each time the reader becomes visible, and when it is hidden. Call the returned
 * function with the ids of the pages each time they change.
 */
export function useReplicaReaderInViewAnalytics(id: PublicationIdentifier) {
  const readerState = useRef({pages: [] as number[], isFocused: true})
  const reportPagesInView = () =>
    reportPagesEvent(id, EAnalyticsEvent.VIEW_PAGES_REPLICA, {publicationPageIds: readerState.current.pages})

  useOnGoToBackground(() => {
    if (readerState.current.isFocused) reportEditionEvent(id, EAnalyticsEvent.READER_TO_BACKGROUND)
  })
  useOnReturnFromBackground(() => {
    if (readerState.current.isFocused) reportPagesInView()
  })
  useWillBlur(() => {
    readerState.current.isFocused = false
    reportEditionEvent(id, EAnalyticsEvent.READER_LOSE_FOCUS)
  })
  useWillFocus(() => {
    readerState.current.isFocused = true
    reportPagesInView()
  })
  return (publicationPageIds: number[]) => void (readerState.current.pages = publicationPageIds)
}
