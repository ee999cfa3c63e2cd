import {useEffect, useRef} from 'react'

import type {AnalyticsHub} from '#/analytics/hub'
import {
  startPageTimer,
  stopPageTimerAndSendToAnalytics,
  stopPublicationPageTimersAndSendToAnalytics,
} from '#/analytics/reading-events/page-time'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {useOnGoToBackground, useOnReturnFromBackground, useWillBlur, useWillFocus} from '#/ui/navigation/screen-lifecycle'

/** Reports to analytics how long each page is visible. Call the returned `trackPages` whenever other pages appear on screen. */
export function usePublicationPageTimeTracking(id: PublicationIdentifier, analytics: AnalyticsHub) {
  const visiblePages = useRef<number[]>([])
  const resumeTimers = () => visiblePages.current.forEach(page => startPageTimer(id, page))
  const stopTimers = () => stopPublicationPageTimersAndSendToAnalytics(id, analytics)
  useOnGoToBackground(stopTimers)
  useWillBlur(stopTimers)
  useOnReturnFromBackground(resumeTimers)
  useWillFocus(resumeTimers)
  useEffect(() => () => stopPublicationPageTimersAndSendToAnalytics(id, analytics), [id, analytics])

  const trackPages = (pages: number[]) => {
    visiblePages.current.forEach(page => stopPageTimerAndSendToAnalytics(id, page, analytics))
    pages.forEach(page => startPageTimer(id, page))
    visiblePages.current = pages
  }
  return {trackPages}
}
