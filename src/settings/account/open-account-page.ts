import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectUserId} from '#/backend/user/user-selectors'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {browserOpener} from '#/core/navigation/browser-opener'
import {Store} from '#/core/store/store'
import {performActionShowAlertIfNoInternet} from '#/ui/widgets/action-with-internet'

/** Opens the page in the browser that is used for signing in, whose cookies identify the user. */
export function openAccountPage(event: EAnalyticsEvent, url: string) {
  reportEvent(event, {userId: selectUserId(Store.getState<WithUserInfo>() ?? {})})
  void performActionShowAlertIfNoInternet(async () => void browserOpener.openAuthBrowser(url, /* redirectUrl */ ''))
}
