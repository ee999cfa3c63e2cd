import {createAction} from '@reduxjs/toolkit'

import {logout} from '#/backend/user/user-info-actions'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {AuthenticationLogger} from '#/core/logging/typed-loggers'
import {Store} from '#/core/store/store'
import {performActionShowAlertIfNoInternet} from '#/ui/widgets/action-with-internet'

const openIdConnectLogout = createAction('OPENID_CONNECT_LOGOUT')

export function logOut() {
  AuthenticationLogger.info({action: 'LOGOUT_MANUAL', message: 'AccountSettings'})
  reportEvent(EAnalyticsEvent.CLICKED_LOGOUT_MANAGE)
  if (!config.externalAuth.signOutEnabled) return void Store.dispatch(logout())
  void performActionShowAlertIfNoInternet(() => Store.dispatch(openIdConnectLogout()))
}
