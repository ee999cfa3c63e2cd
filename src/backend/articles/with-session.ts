import {getTransportError} from '#/backend/requests/transport-error'
import {SessionManager} from '#/backend/session/session-manager'

const refusals = ['Authentication-SessionExpired', 'Authentication-SessionAndUserNotMatching']

/** Makes a call with the headers that name the session. One that the backend refuses is replaced, for the next call. */
export async function withSession<Reply>(call: (headers: Record<string, string>) => Promise<Reply>) {
  const {userId = 0, sessionId = 0} = (await SessionManager.getSession()).sessionInfo ?? {}
  try {
    return await call({'orb-user-id': String(userId), 'orb-session-id': String(sessionId)})
  } catch (error) {
    // Some refusals come as good answers; the call then fails with what they say.
    const {detail} = (getTransportError(error)?.body ?? error ?? {}) as {detail?: string}
    if (detail && refusals.includes(detail)) SessionManager.replaceRefused(sessionId)
    throw error
  }
}
