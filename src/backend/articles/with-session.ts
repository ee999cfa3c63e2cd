import {getTransportError} from '#/backend/requests/transport-error'
import {SessionManager} from '#/backend/session/session-manager'

type Headers = Record<string, string>

const SESSION_ERRORS = ['Authentication-SessionExpired', 'Authentication-SessionAndUserNotMatching']

/** `error` can also be a response body, because the backend sends some errors with status 200. */
function isSessionRefused(error: unknown) {
  const {detail} = (getTransportError(error)?.body ?? error ?? {}) as {detail?: string}
  return detail !== undefined && SESSION_ERRORS.includes(detail)
}

/** Adds the session headers to a request. If the backend refuses the session, retries once with a new one. */
export async function withSession<Reply>(
  sendRequest: (headers: Headers, isRetry: boolean) => Promise<Reply>,
  isRetry = false,
): Promise<Reply> {
  const {userId = 0, sessionId = 0} = (await SessionManager.getSession()).sessionInfo ?? {}
  try {
    return await sendRequest({'orb-user-id': String(userId), 'orb-session-id': String(sessionId)}, isRetry)
  } catch (error) {
    if (isRetry || !isSessionRefused(error)) throw error
    SessionManager.discardRefusedSession(sessionId)
    return withSession(sendRequest, /* isRetry */ true)
  }
}
