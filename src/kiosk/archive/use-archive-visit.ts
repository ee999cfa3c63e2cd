import {useFocusEffect} from '@react-navigation/native'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {getReadableCurrentRouteName} from '#/core/navigation/navigation-service'

import {setDeleteMode} from './archive-store'

function handleFocus() {
  reportEvent(EAnalyticsEvent.OPENED_ARCHIVE, {screenName: getReadableCurrentRouteName()})
  return () => setDeleteMode(false)
}

/** Reports each visit to analytics. Leaves the delete mode when the archive loses focus. */
export const useArchiveVisit = () => useFocusEffect(handleFocus)
