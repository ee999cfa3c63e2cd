import {useEffect} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

import {useAdHocModal} from './ad-hoc-modal-slot'

/** Renders the modal that was passed to `showAdHocModal`. Mounted once for the whole app. */
export function AdHocModal() {
  const {adHocModalData: Content, adHocModalAnalytics, removeAdHocModal} = useAdHocModal()

  useEffect(() => {
    if (Content && adHocModalAnalytics) {
      reportEvent(EAnalyticsEvent.OPENED_AD_HOC_MODAL, adHocModalAnalytics)
    }
  }, [Content, adHocModalAnalytics])

  return Content ? <Content visible onDismissed={removeAdHocModal} analytics={adHocModalAnalytics} /> : null
}
