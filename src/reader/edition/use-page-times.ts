import {useNavigation} from '@react-navigation/native'
import {useEffect, useRef} from 'react'

import type {AnalyticsHub} from '#/analytics/hub'
import {
  startPageTimer,
  stopPageTimerAndSendToAnalytics,
  stopPublicationPageTimersAndSendToAnalytics,
} from '#/analytics/reading-events/page-time'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {appState} from '#/platform/app-state'
import {useOnGoToBackground, useOnReturnFromBackground, useWillBlur, useWillFocus} from '#/ui/navigation/screen-lifecycle'

/** Reports to analytics how long each page is visible. Call the returned `trackPages` whenever other pages appear on screen. */
export function usePublicationPageTimeTracking(id: PublicationIdentifier, analytics: AnalyticsHub) {
  const visiblePageIds = useRef<number[]>([])
  const navigation = useNavigation()
  const startTimers = () => {
    // An article may cover the pages, and an edition can open after the user has left the app.
    if (!navigation.isFocused() || appState.getCurrent() === 'background') return
    visiblePageIds.current.forEach(pageId => startPageTimer(id, pageId))
  }
  const stopTimers = () => stopPublicationPageTimersAndSendToAnalytics(id, analytics)
  useOnGoToBackground(stopTimers)
  useWillBlur(stopTimers)
  useOnReturnFromBackground(startTimers)
  useWillFocus(startTimers)
  useEffect(() => () => stopPublicationPageTimersAndSendToAnalytics(id, analytics), [id, analytics])

  const trackPages = (publicationPageIds: number[]) => {
    visiblePageIds.current.forEach(pageId => stopPageTimerAndSendToAnalytics(id, pageId, analytics))
    visiblePageIds.current = publicationPageIds
    startTimers()
  }
  return {trackPages}
}
