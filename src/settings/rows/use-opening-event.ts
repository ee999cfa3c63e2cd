import {useEffect} from 'react'

import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

/** Reports the event when the settings page is mounted. */
export const useOpeningEvent = (event: EAnalyticsEvent) => useEffect(() => reportEvent(event), [event])
