import {getCurrentState, sendToDebuggingServer} from '#/backend/developer-log'
import {selectIsDeveloper} from '#/backend/user/user-selectors'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {sanitizeObject} from '#/core/logging/error-entry'
import {ExternalAuthLogger} from '#/core/logging/typed-loggers'
import {createLogFields} from '#/core/logging/log-fields'
import {Store} from '#/core/store/store'

import {type EExternalAuthStatus, externalLoginMapping, externalLogoutMapping} from './external-auth-status'

type Event = EAnalyticsEvent.EXTERNAL_LOGIN_STATUS | EAnalyticsEvent.EXTERNAL_LOGOUT_STATUS

const createStatusLog =
  (event: Event, mapping: typeof externalLoginMapping) =>
  (statusCode: `${EExternalAuthStatus}`, journeyId?: string, details: Record<string, unknown> = {}) => {
    const status = {
      statusCode,
      ...mapping[statusCode],
      journey_id: journeyId,
      ...details,
      // "FOREGROUND" or "BACKGROUND".
      currentState: getCurrentState(),
    }
    reportEvent(event, status)
    ExternalAuthLogger.info({action: event, ...createLogFields('externalAuthStatus', sanitizeObject(status))})
    if (selectIsDeveloper(Store.getState() ?? {})) sendToDebuggingServer(statusCode, status)
  }

/** Log the steps of a login or logout through the publisher's pages. */
export const logExternalLoginStatus = createStatusLog(EAnalyticsEvent.EXTERNAL_LOGIN_STATUS, externalLoginMapping)
export const logExternalLogoutStatus = createStatusLog(EAnalyticsEvent.EXTERNAL_LOGOUT_STATUS, externalLogoutMapping)

export type LogStatus = typeof logExternalLoginStatus
