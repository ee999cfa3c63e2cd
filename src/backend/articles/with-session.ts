import {getTransportError} from '#/backend/requests/transport-error'
import {SessionManager} from '#/backend/session/session-manager'

type Headers = Record<string, string>

const refusals = ['Authentication-SessionExpired', 'Authentication-SessionAndUserNotMatching']

/** Some refusals come as good answers; the call then fails with what they say. */
function isSessionRefused(error: unknown) {
  const {detail} = (getTransportError(error)?.body ?? error ?? {}) as {detail?: string}
  return detail !== undefined && refusals.includes(detail)
}

/** Makes a call with the headers that name the session; once more with a new one where the backend refuses that. */
export async function withSession<Reply>(
  call: (headers: Headers, isRepetition: boolean) => Promise<Reply>,
  isRepetition = false,
): Promise<Reply> {
  const {userId = 0, sessionId = 0} = (await SessionManager.getSession()).sessionInfo ?? {}
  try {
    return await call({'orb-user-id': String(userId), 'orb-session-id': String(sessionId)}, isRepetition)
  } catch (error) {
    if (isRepetition || !isSessionRefused(error)) throw error
    SessionManager.forgetRefused(sessionId)
    return withSession(call, true)
  }
}
