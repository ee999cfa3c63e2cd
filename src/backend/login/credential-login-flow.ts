import {putResolve} from 'redux-saga/effects'

import {isStaleResponse} from '#/backend/requests/transport-error'
import {EAuthenticationProvider, EPaymentMethod} from '#/backend/user/user-enums'
import {
  validateSubscriptionFail,
  type validateSubscriptionStart,
  validateSubscriptionSuccess,
} from '#/backend/user/user-info-actions'
import {selectRegionCode} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {typedCall, typedSelect} from '#/core/store/typed-effects'

import {validateSubscription} from './validate-subscription'

/**
 * Logs in with e-mail address and password. If the backend refuses the login, the error is stored in the state and displayed by
 * the form.
 */
export function* validateSubscriptionFlow({payload: {email = '', password = ''}}: ReturnType<typeof validateSubscriptionStart>) {
  const authenticationProvider = EAuthenticationProvider.EMAIL
  try {
    const region = yield* typedSelect(selectRegionCode)
    const {subscriptionID, subscriptionReference, subscriptionUserReference, subscriptionType} = yield* typedCall(
      validateSubscription,
      region,
      email,
      password,
      config.subscriptionType,
      authenticationProvider,
    )
    reportEvent(EAnalyticsEvent.AUTHENTICATED)
    yield putResolve(
      validateSubscriptionSuccess({
        subscriptionID,
        subscriptionReference,
        subscriptionUserReference,
        subscriptionType,
        paymentMethod: EPaymentMethod.SUBSCRIPTION,
        email,
        authenticationProvider,
      }),
    )
  } catch (error) {
    FileLog.error('validateSubscriptionFail', undefined, error)
    // If the user has switched to another title (newspaper) in the meantime, this error must not overwrite that title's
    // subscription state.
    if (!isStaleResponse(error)) yield putResolve(validateSubscriptionFail(error))
  }
}
