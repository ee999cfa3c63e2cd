import {rejectOnChangeOf} from '#/backend/request-scope'
import {ApiManager} from '#/backend/data-client'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {TError} from '#/backend/errors/coded-error'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {listOf, stringOrNumber, record, text} from '#/core/lenient-schema'
import {getTransportError} from '#/backend/requests/transport-error'
import {SessionManager} from '#/backend/session/session-manager'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import {PLATFORM_NAME, PLATFORM_VERSION} from '#/core/constants'
import {getDeviceFamily} from '#/core/device/device-info'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {failureSeverity} from '#/core/logging/failure-severity'
import {InAppMessagesLogger} from '#/core/logging/typed-loggers'
import {Store} from '#/core/store/store'

/** A short message from the publisher to the users. */
export interface InAppMessage {
  id: string
  title: string
  body: string
  imageUrl?: string
  ctaButtonLabel?: string
  ctaUrl?: string
}

/** For some of these fields, the backend may also send numbers. */
const parseMessage = record<InAppMessage>({
  id: stringOrNumber,
  title: stringOrNumber,
  body: stringOrNumber,
  imageUrl: text,
  ctaButtonLabel: stringOrNumber,
  ctaUrl: text,
})

/**
 * Drops messages without an id, because they can't be marked as read. Such a message would be shown again and again, instead of
 * the next one.
 */
const parseMessages = listOf(value => {
  const message = parseMessage(value)
  return message?.id ? message : undefined
})

const UNKNOWN_ERROR: ErrorCode = 'E18001'
const ERROR_CODES: Record<string, ErrorCode> = {
  E4: 'E18005',
  E5: 'E18003',
  E6: 'E18004',
  E7: 'E18004',
  E15: 'E18005',
  E20: 'E18006',
  E21: 'E18007',
  E24: 'E18002',
  E26: 'E18008',
  E29: 'E18009',
}

function getErrorCode(error: unknown): ErrorCode {
  const {status, body} = getTransportError(error) ?? {}
  if (status === 429) return 'E18011'
  const {detail} = (body ?? {}) as {detail?: unknown}
  return (typeof detail === 'string' && Object.hasOwn(ERROR_CODES, detail) && ERROR_CODES[detail]) || UNKNOWN_ERROR
}

/** Fetches the current messages, most important first. Throws a `TError` with a specific code. */
export const fetchInAppMessages = () => rejectOnChangeOf('newspaperOrUser', requestMessages)

async function requestMessages(): Promise<InAppMessage[]> {
  const {sessionId, userId} = (await SessionManager.getSession()).sessionInfo ?? {}
  if (!sessionId || !userId) throw new TError(UNKNOWN_ERROR)
  try {
    const response = await ApiManager.getFullWithHeaders(`${getBaseUrl()}api/messages/in-app`, {
      headers: {
        'orb-platform': PLATFORM_NAME,
        'orb-platform-version': PLATFORM_VERSION,
        'orb-subscription-id': String(selectSubscriptionId(Store.getState<WithUserInfo>() ?? {})),
        'orb-device-family': getDeviceFamily(),
        'orb-user-id': String(userId),
      },
    })
    const messages = parseMessages(response) ?? []
    InAppMessagesLogger.info({
      action: 'IN_APP_MESSAGE_FETCH_SUCCESS',
      ...(!messages.length && {message: 'No in-app message content to be returned'}),
      debugInfo: {messages},
    })
    return messages
  } catch (error) {
    InAppMessagesLogger[failureSeverity(error)]({
      action: 'IN_APP_MESSAGE_FETCH_FAILED',
      error: errorToLogEntry(error, {message: 'Failed to fetch available In-App Message'}),
    })
    throw new TError(getErrorCode(error), error)
  }
}
