import {useContext} from 'react'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {PopupContext} from '#/ui/popup/popup-context'
import {showPopupAction} from '#/ui/popup/popup-state'

/** Returns a function that displays the publisher's message about a current outage, if there is one. */
export function useFailover() {
  const [, dispatch] = useContext(PopupContext)

  return async function showOutageMessageIfAny() {
    const failover = await RemoteConfigService.getFailover()
    AnalyticsBaseManager.setFailoverModeEnabled(failover?.ENABLED ?? false)
    if (!failover?.title) return
    dispatch(
      showPopupAction({
        title: failover.title,
        description: failover.description,
        link: failover.actionlink,
        linkMessage: failover.actionlinkMessage,
        autoDismiss: 0,
        onDismiss: () => reportEvent(EAnalyticsEvent.DISMISSED_FAILOVER_POPUP),
        onLinkPress: () => reportEvent(EAnalyticsEvent.PRESSED_FAILOVER_LINK),
      }),
    )
  }
}
