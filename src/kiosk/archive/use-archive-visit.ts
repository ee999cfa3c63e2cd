import {useFocusEffect} from '@react-navigation/native'

import {EAnalyticsEvent} from '#/analytics/events'
import {AnalyticsBaseManager} from '#/analytics/hub'
import {getReadableCurrentRouteName} from '#/core/navigation/navigation-service'

import {setDeleteMode} from './archive-store'

function visit() {
  AnalyticsBaseManager.receivedEvent(EAnalyticsEvent.OPENED_ARCHIVE, {screenName: getReadableCurrentRouteName()})
  return () => setDeleteMode(false)
}

/** Reports each visit; the removal of editions ends with it. */
export const useArchiveVisit = () => useFocusEffect(visit)
