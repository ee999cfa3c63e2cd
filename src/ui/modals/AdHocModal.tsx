import {useEffect} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

import {useAdHocModal} from './ad-hoc-modal-slot'

/** Draws what stands in the application-wide slot; there is one of these. */
export function AdHocModal() {
  const {adHocModalData: Content, adHocModalAnalytics, removeAdHocModal} = useAdHocModal()

  useEffect(() => {
    if (Content && adHocModalAnalytics) {
      reportEvent(EAnalyticsEvent.OPENED_AD_HOC_MODAL, adHocModalAnalytics)
    }
  }, [Content, adHocModalAnalytics])

  return Content ? <Content visible onDismissed={removeAdHocModal} analytics={adHocModalAnalytics} /> : null
}
