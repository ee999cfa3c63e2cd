import {TError} from '#/backend/errors/coded-error'
import {getGeneralPostParameters} from '#/backend/session/device-parameters'
import {requestSessionWithFallback} from '#/backend/session/request-session'
import {isSession, type SessionData} from '#/backend/session/session-data'
import {isDateExpired} from '#/backend/session/session-expiry'
import {getValidStoredSession, getStoredSession, removeStoredSession, storeSessionData} from '#/backend/session/stored-session'
import {showUpdatePrompt} from '#/backend/session/update-prompt'
import {FileLog} from '#/core/file-log/file-log'

let session: SessionData | undefined
let opening: Promise<SessionData> | undefined
let openings = 0
/** Whether the stored session of the previous run may be used. False once this run has its own session or was reset. */
let mayTakeStored = true
/**
 * The stored session, if a screen needed one before the start flow had run. `sessionHasExpired` returns true for it, so that the
 * start flow still runs all its tasks.
 */
let uncheckedSession: SessionData | undefined
const resetListeners: (() => void)[] = []

/** Restores the stored session for screens that need one before the start flow has opened it. */
async function restoreStoredSession() {
  if (!mayTakeStored || opening) return
  const stored = await getValidStoredSession()
  if (!stored || !mayTakeStored || opening) return
  uncheckedSession = stored
  SessionManager.restoreSession(stored)
}

const isOver = () => !session?.sessionInfo?.expiresIn || isDateExpired(session.sessionInfo.expiresIn)

function keep(opened: SessionData) {
  session = opened
  storeSessionData(opened).catch(error => FileLog.error('Session not stored', undefined, error))
}

/** Holds the backend session in memory and stores it on the device. */
export const SessionManager = {
  /** Opens a new session. Concurrent calls share the request. */
  open(): Promise<SessionData> {
    if (opening) return opening
    const number = ++openings
    mayTakeStored = false
    // If `reset` was called and a newer request exists, callers of this one receive the newer session.
    const isGivenUp = () => number !== openings
    const request = requestSessionWithFallback()
      .then(
        opened => {
          if (isGivenUp()) return SessionManager.getSession()
          if (isSession(opened)) keep(opened)
          return opened
        },
        error => {
          if (isGivenUp()) return SessionManager.getSession()
          throw new TError('D06001', error)
        },
      )
      .finally(() => {
        if (opening === request) opening = undefined
      })
    return (opening = request)
  },

  restoreSession(stored: SessionData) {
    session = stored
    opening = undefined
    mayTakeStored = false
  },

  /** Discards a session that the backend no longer knows, also from the storage. */
  discardRefusedSession(sessionId = session?.sessionInfo?.sessionId) {
    // Another request may have replaced the session already.
    if (!session || session.sessionInfo?.sessionId !== sessionId) return
    session = undefined
    removeStoredSession().catch(error => FileLog.error('Refused session still stored', undefined, error))
  },

  /** Discards the session and starts to open a new one for the next request. */
  replaceRefusedSession(sessionId?: string | number) {
    SessionManager.discardRefusedSession(sessionId)
    SessionManager.getSession().catch(error => FileLog.error('Refused session not replaced', undefined, error))
  },

  /** Discards the session and all data that depends on it. */
  reset() {
    session = undefined
    opening = undefined
    openings++
    mayTakeStored = false
    for (const forget of resetListeners) forget()
  },

  /** Registers a function that clears data which depends on the session. */
  onReset: (forget: () => void) => void resetListeners.push(forget),

  async getSession(): Promise<SessionData> {
    await restoreStoredSession()
    return session && !isOver() ? session : SessionManager.open()
  },
  getSessionId: () => session?.sessionInfo?.sessionId,
  getUserId: () => session?.sessionInfo?.userId,
  getLXTag: () => session?.appConfigData?.lxTag,
  getIsDeveloper: () => session?.userData?.developer,
  getIsTechnicalUser: () => session?.userData?.technical,
  getIsPreview: () => session?.userData?.preview,

  isDateExpired,
  sessionHasExpired: () => session === uncheckedSession || isOver(),

  getGeneralPostParameters,

  /** Runs `call` as soon as there is a session. An expired session is used too: if it is invalid, the backend refuses it. */
  async openSessionIfRequired<Result>(call: () => Promise<Result>): Promise<Result> {
    await restoreStoredSession()
    if (!session) await SessionManager.open()
    return call()
  },

  /** Shows the update prompt if the session offers or requires an update of the app. */
  updateCheck: () => showUpdatePrompt(session?.appData),

  /** After an update of the app, the stored session must not ask for the update again. The next request opens a new session. */
  async modifyStoredSessionAppUpdatePopupBooleans() {
    const stored = await getStoredSession()
    if (stored?.appData) {
      // `reset` only clears the memory. The next start flow reads the stored session again.
      await storeSessionData({...stored, appData: {...stored.appData, askForUpdate: false, forceUpdate: false}})
    }
    SessionManager.reset()
  },
}
