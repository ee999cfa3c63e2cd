import {getTransportError} from '#/backend/requests/transport-error'
import {SessionManager} from '#/backend/session/session-manager'

type Headers = Record<string, string>

const refusals = ['Authentication-SessionExpired', 'Authentication-SessionAndUserNotMatching']

/** `error` can also be a response body, because the backend sends some errors with status 200. */
function isSessionRefused(error: unknown) {
  const {detail} = (getTransportError(error)?.body ?? error ?? {}) as {detail?: string}
  return detail !== undefined && refusals.includes(detail)
}

/** Adds the session headers to a request. If the backend refuses the session, retries once with a new one. */
export async function withSession<Reply>(
  call: (headers: Headers, isRepetition: boolean) => Promise<Reply>,
  isRepetition = false,
): Promise<Reply> {
  const {userId = 0, sessionId = 0} = (await SessionManager.getSession()).sessionInfo ?? {}
  try {
    return await call({'orb-user-id': String(userId), 'orb-session-id': String(sessionId)}, isRepetition)
  } catch (error) {
    if (isRepetition || !isSessionRefused(error)) throw error
    SessionManager.discardRefusedSession(sessionId)
    return withSession(call, true)
  }
}
