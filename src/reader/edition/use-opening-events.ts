import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'

import {reportPagesEvent, reportEditionEvent} from './reading-report'

/**
 * Reports to analytics that the edition was opened when the screen gets the focus, and that it was closed when the screen loses
 * the focus. If the start page changes, the edition counts as opened again.
 */
export function useOpeningEvents(id: PublicationIdentifier, startPageIndex: number) {
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    reportPagesEvent(id, EAnalyticsEvent.OPENED_PUBLICATION, {pagesToTurnIndices: [startPageIndex]})
    return () => reportEditionEvent(id, EAnalyticsEvent.CLOSED_PUBLICATION)
  }, [isFocused, id, startPageIndex])
}
