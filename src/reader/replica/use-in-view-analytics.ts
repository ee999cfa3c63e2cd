import {useRef} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportPages, reportReading} from '#/reader/edition/reading-report'
import {useOnGoToBackground, useOnReturnFromBackground, useWillBlur, useWillFocus} from '#/ui/navigation/screen-lifecycle'

/** Reports to analytics which pages are on screen each time the reader becomes visible, and when it is hidden. */
export function useReplicaReaderInViewAnalytics(id: PublicationIdentifier) {
  const seen = useRef({pages: [] as number[], isFocused: true})
  const reportSeen = () => reportPages(id, EAnalyticsEvent.VIEW_PAGES_REPLICA, {publicationPageIds: seen.current.pages})

  useOnGoToBackground(() => {
    if (seen.current.isFocused) reportReading(id, EAnalyticsEvent.READER_TO_BACKGROUND)
  })
  useOnReturnFromBackground(() => {
    if (seen.current.isFocused) reportSeen()
  })
  useWillBlur(() => {
    seen.current.isFocused = false
    reportReading(id, EAnalyticsEvent.READER_LOSE_FOCUS)
  })
  useWillFocus(() => {
    seen.current.isFocused = true
    reportSeen()
  })
  return (publicationPageIds: number[]) => void (seen.current.pages = publicationPageIds)
}
