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
/**
 * Whether the session that the app stored before it was closed may still be restored. False after a new session was requested or
 * the session was reset.
 */
let mayRestoreStored = true
/**
 * The session that was restored for a screen before `openSessionFlow` has run. `sessionHasExpired` returns true for it, so that
 * the startup tasks still run.
 */
let uncheckedSession: SessionData | undefined
const resetListeners: (() => void)[] = []

/** Restores the stored session if a screen needs one during startup, before `openSessionFlow` has run. */
async function restoreStoredSession() {
  if (!mayRestoreStored || opening) return
  const stored = await getValidStoredSession()
  if (!stored || !mayRestoreStored || opening) return
  uncheckedSession = stored
  SessionManager.restoreSession(stored)
}

const isExpired = () => !session?.sessionInfo?.expiresIn || isDateExpired(session.sessionInfo.expiresIn)

function keep(opened: SessionData) {
  session = opened
  storeSessionData(opened).catch(error => FileLog.error('Failed to store the session', undefined, error))
}

/** Holds the backend session in memory and stores it on the device. */
export const SessionManager = {
  /** Opens a new session. Concurrent calls share the request. */
  open(): Promise<SessionData> {
    if (opening) return opening
    const number = ++openings
    mayRestoreStored = false
    // If `reset` is called during this request, the callers receive the session of the next request instead.
    const isOutdated = () => number !== openings
    const request = requestSessionWithFallback()
      .then(
        opened => {
          if (isOutdated()) return SessionManager.getSession()
          if (isSession(opened)) keep(opened)
          return opened
        },
        error => {
          if (isOutdated()) return SessionManager.getSession()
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
    mayRestoreStored = false
  },

  /** Discards a session that the backend no longer knows, both in memory and on the device. */
  discardRefusedSession(sessionId = session?.sessionInfo?.sessionId) {
    // Another request may have replaced the session already.
    if (!session || session.sessionInfo?.sessionId !== sessionId) return
    session = undefined
    removeStoredSession().catch(error => FileLog.error('Failed to delete the refused session from the device', undefined, error))
  },

  /** Discards a session that the backend has refused, and opens a new one in the background. */
  replaceRefusedSession(sessionId?: string | number) {
    SessionManager.discardRefusedSession(sessionId)
    SessionManager.getSession().catch(error => FileLog.error('Failed to replace the refused session', undefined, error))
  },

  /** Discards the session and all data that depends on it. */
  reset() {
    session = undefined
    opening = undefined
    openings++
    mayRestoreStored = false
    for (const forget of resetListeners) forget()
  },

  /** Registers a function that clears data which depends on the session. */
  onReset: (forget: () => void) => void resetListeners.push(forget),

  async getSession(): Promise<SessionData> {
    await restoreStoredSession()
    return session && !isExpired() ? session : SessionManager.open()
  },
  getSessionId: () => session?.sessionInfo?.sessionId,
  getUserId: () => session?.sessionInfo?.userId,
  getLXTag: () => session?.appConfigData?.lxTag,
  getIsDeveloper: () => session?.userData?.developer,
  getIsTechnicalUser: () => session?.userData?.technical,
  getIsPreview: () => session?.userData?.preview,

  isDateExpired,
  sessionHasExpired: () => session === uncheckedSession || isExpired(),

  getGeneralPostParameters,

  /**
   * Opens a session if there is none, then runs `call`. An expired session isn't replaced in advance, because the backend may
   * still accept it.
   */
  async openSessionIfRequired<Result>(call: () => Promise<Result>): Promise<Result> {
    await restoreStoredSession()
    if (!session) await SessionManager.open()
    return call()
  },

  /** Shows the update prompt if the session offers or requires an update of the app. */
  updateCheck: () => showUpdatePrompt(session?.appData),

  /**
   * Called after an update of the app. Removes the update prompt from the stored session. The next request opens a new session.
   */
  async modifyStoredSessionAppUpdatePopupBooleans() {
    const stored = await getStoredSession()
    if (stored?.appData) {
      // `reset` only clears the session in memory. The stored session must be changed too, because the app restores it at the
      // next launch.
      await storeSessionData({...stored, appData: {...stored.appData, askForUpdate: false, forceUpdate: false}})
    }
    SessionManager.reset()
  },
}
