import {openIdConnectLogout} from '#/backend/login/external/external-auth-actions'
import {isExternalSignOutEnabled} from '#/backend/login/external/redirect-addresses'
import {logout} from '#/backend/user/user-info-actions'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {AuthenticationLogger} from '#/core/logging/typed-loggers'
import {Store} from '#/core/store/store'
import {performActionShowAlertIfNoInternet} from '#/ui/widgets/action-with-internet'

export function logOut() {
  AuthenticationLogger.info({action: 'LOGOUT_MANUAL', message: 'AccountSettings'})
  reportEvent(EAnalyticsEvent.CLICKED_LOGOUT_MANAGE)
  if (!isExternalSignOutEnabled()) return void Store.dispatch(logout())
  void performActionShowAlertIfNoInternet(() => Store.dispatch(openIdConnectLogout()))
}
