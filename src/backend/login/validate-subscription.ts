import type {ErrorCode, PublicErrorCode} from '#/backend/errors/catalogue'
import {getPublicError, TError} from '#/backend/errors/coded-error'
import {rejectOnChangeOf} from '#/backend/request-scope'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import {UNKNOWN_SESSION} from '#/backend/session/session-data'
import {SessionManager} from '#/backend/session/session-manager'
import type {EAuthenticationProvider} from '#/backend/user/user-enums'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {numericId, record, coerceToText} from '#/core/lenient-schema'

export interface ValidatedSubscription {
  email: string
  status: string
  subscriptionID: number
  subscriptionReference: string
  subscriptionUserReference: string
  subscriptionType: string
}

interface Refusal {
  status?: string
  statusMessage?: string
  /** Message for the user that replaces the translated one. */
  customStatusMessage?: string
}

const REFUSED_WITHOUT_REASON: ErrorCode = 'E02010'
const REFUSED_FOR_UNKNOWN_REASON: ErrorCode = 'E02009'
const REQUEST_FAILED: PublicErrorCode = 'E02011'
const ERROR_CODES: Record<string, ErrorCode> = {
  E1: 'E02001',
  E3: 'E02002',
  E4: 'E02003',
  E5: 'E02004',
  E6: 'E02005',
  E7: 'E02006',
  E14: 'E02012',
  E15: 'E02013',
  E20: 'E02007',
  E21: 'E02008',
  E26: 'E02014',
}

/** An unknown account (E6) or a wrong password (E7) is reported as the user's mistake, anything else as a failure. */
const sendAuthenticationFailedAnalytics = (refusalCode: string) =>
  reportEvent(
    refusalCode === 'E6' || refusalCode === 'E7'
      ? EAnalyticsEvent.LOGIN_DETAILS_VALIDATION_FAILED
      : EAnalyticsEvent.AUTHENTICATION_FAILED,
  )

/** Also reports the refusal to analytics, and replaces the session if the backend no longer knows it. */
function toRefusalError({statusMessage, customStatusMessage}: Refusal) {
  const customMessage = customStatusMessage || undefined
  if (!statusMessage) return new TError(REFUSED_WITHOUT_REASON, /* error */ undefined, customMessage)
  sendAuthenticationFailedAnalytics(statusMessage)
  if (statusMessage === UNKNOWN_SESSION) SessionManager.replaceRefusedSession()
  const code = ERROR_CODES[statusMessage]
  if (!code) return new TError(REFUSED_FOR_UNKNOWN_REASON, new Error(statusMessage), customMessage)
  return new TError(code, /* error */ undefined, customMessage)
}

const parseLogin = record<Omit<ValidatedSubscription, 'email'>>({
  subscriptionID: numericId,
  subscriptionReference: coerceToText,
  subscriptionUserReference: coerceToText,
})

/**
 * Logs the user in with e-mail address and password. `downloadToken` is the code of their region. Rejects if the user switches to
 * another newspaper before the response is received.
 */
export const validateSubscription = (
  downloadToken: string,
  email: string,
  password: string,
  subscriptionType: string,
  authenticationProvider: EAuthenticationProvider,
) =>
  rejectOnChangeOf('newspaper', () =>
    SessionManager.openSessionIfRequired(async (): Promise<ValidatedSubscription> => {
      try {
        const {body} = await sessionClient.send<Omit<ValidatedSubscription, 'email'> & Refusal>({
          method: 'POST',
          url: `${getBaseUrl()}Session/SessionService.svc/json/Validate_Subscription`,
          body: {
            ...SessionManager.getGeneralPostParameters(),
            downloadToken,
            email,
            password,
            sessionId: SessionManager.getSessionId(),
            userId: SessionManager.getUserId(),
            subscriptionType,
            authenticationProvider,
            forceRefresh: true,
          },
        })
        // The backend spells "Succes" with one "s" at the end.
        if (body.status !== 'Succes') throw toRefusalError(body)
        const login = parseLogin(body)
        if (!login?.subscriptionID) throw new Error('The response contains no subscription id')
        return {email, ...login}
      } catch (error) {
        throw getPublicError(error, REQUEST_FAILED)
      }
    }),
  )
