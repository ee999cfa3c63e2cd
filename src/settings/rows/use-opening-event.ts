import {useEffect} from 'react'

import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

/** Reports the event once, when the pane is first shown. */
export const useOpeningEvent = (event: EAnalyticsEvent) => useEffect(() => reportEvent(event), [event])
