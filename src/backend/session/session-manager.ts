import {TError} from '#/backend/errors/coded-error'
import {getGeneralPostParameters} from '#/backend/session/device-parameters'
import {requestSessionWithFallback} from '#/backend/session/request-session'
import {isSession, type SessionData} from '#/backend/session/session-data'
import {isDateExpired} from '#/backend/session/session-expiry'
import {getValidStoredSession, getStoredSession, removeStoredSession, storeSessionData} from '#/backend/session/stored-session'
import {showUpdatePrompt} from '#/backend/session/update-prompt'
import {FileLog} from '#/core/file-log/file-log'

let currentSession: SessionData | undefined
let ongoingRequest: Promise<SessionData> | undefined
let lastRequestNumber = 0
/**
 * Whether the session that the app stored before it was closed may still be restored. False after a new session was requested or
 * the session was reset.
 */
let mayRestoreStored = true
/**
 * The session that was restored for a screen before the startup flow has run. `sessionHasExpired` returns true for it, because the
 * startup flow would otherwise skip tasks such as fetching the profile values.
 */
let sessionRestoredEarly: SessionData | undefined
const resetListeners: (() => void)[] = []

/** Restores the stored session if a screen needs one before the app's startup flow has run. */
async function restoreStoredSession() {
  if (!mayRestoreStored || ongoingRequest) return
  const storedSession = await getValidStoredSession()
  // Checked again, because a new session may have been requested while the stored one was read.
  if (!storedSession || !mayRestoreStored || ongoingRequest) return
  sessionRestoredEarly = storedSession
  SessionManager.restoreSession(storedSession)
}

const isSessionExpired = () => !currentSession?.sessionInfo?.expiresIn || isDateExpired(currentSession.sessionInfo.expiresIn)

function setSession(newSession: SessionData) {
  currentSession = newSession
  storeSessionData(newSession).catch(error => FileLog.error('Failed to store the session', undefined, error))
}

/** Holds the backend session in memory and stores it on the device. */
export const SessionManager = {
  /** Opens a new session. Concurrent calls share the request. */
  open(): Promise<SessionData> {
    if (ongoingRequest) return ongoingRequest
    const requestNumber = ++lastRequestNumber
    mayRestoreStored = false
    // If `reset` is called during this request, the callers receive the session of the next request instead.
    const isOutdated = () => requestNumber !== lastRequestNumber
    const request = requestSessionWithFallback()
      .then(
        newSession => {
          if (isOutdated()) return SessionManager.getSession()
          if (isSession(newSession)) setSession(newSession)
          return newSession
        },
        error => {
          if (isOutdated()) return SessionManager.getSession()
          throw new TError('D06001', error)
        },
      )
      .finally(() => {
        if (ongoingRequest === request) ongoingRequest = undefined
      })
    ongoingRequest = request
    return request
  },

  restoreSession(storedSession: SessionData) {
    currentSession = storedSession
    ongoingRequest = undefined
    mayRestoreStored = false
  },

  /** Discards a session that the backend no longer knows, both in memory and on the device. */
  discardRefusedSession(sessionId = currentSession?.sessionInfo?.sessionId) {
    // Another request may have replaced the session already.
    if (!currentSession || currentSession.sessionInfo?.sessionId !== sessionId) return
    currentSession = undefined
    removeStoredSession().catch(error => FileLog.error('Failed to delete the refused session from the device', undefined, error))
  },

  /** Discards a session that the backend has refused, and opens a new one in the background. */
  replaceRefusedSession(sessionId?: string | number) {
    SessionManager.discardRefusedSession(sessionId)
    SessionManager.getSession().catch(error => FileLog.error('Failed to replace the refused session', undefined, error))
  },

  /** Discards the session and all data that depends on it. */
  reset() {
    currentSession = undefined
    ongoingRequest = undefined
    lastRequestNumber++
    mayRestoreStored = false
    for (const clearData of resetListeners) clearData()
  },

  /** Registers a function that clears data which depends on the session. */
  onReset: (clearData: () => void) => void resetListeners.push(clearData),

  async getSession(): Promise<SessionData> {
    await restoreStoredSession()
    return currentSession && !isSessionExpired() ? currentSession : SessionManager.open()
  },
  getSessionId: () => currentSession?.sessionInfo?.sessionId,
  getUserId: () => currentSession?.sessionInfo?.userId,
  getLXTag: () => currentSession?.appConfigData?.lxTag,
  getIsDeveloper: () => currentSession?.userData?.developer,
  getIsTechnicalUser: () => currentSession?.userData?.technical,
  getIsPreview: () => currentSession?.userData?.preview,

  isDateExpired,
  sessionHasExpired: () => currentSession === sessionRestoredEarly || isSessionExpired(),

  getGeneralPostParameters,

  /**
   * Opens a session if there is none, then runs `sendRequest`. An expired session isn't replaced in advance, because the backend
   * may still accept it.
   */
  async openSessionIfRequired<Result>(sendRequest: () => Promise<Result>): Promise<Result> {
    await restoreStoredSession()
    if (!currentSession) await SessionManager.open()
    return sendRequest()
  },

  /** Shows the update prompt if the session offers or requires an update of the app. */
  updateCheck: () => showUpdatePrompt(currentSession?.appData),

  /**
   * Called after an update of the app. Removes the update prompt from the stored session. The next request opens a new session.
   */
  async modifyStoredSessionAppUpdatePopupBooleans() {
    const storedSession = await getStoredSession()
    if (storedSession?.appData) {
      // `reset` only clears the session in memory. The stored session must be changed too, because the app restores it at the
      // next launch.
      await storeSessionData({...storedSession, appData: {...storedSession.appData, askForUpdate: false, forceUpdate: false}})
    }
    SessionManager.reset()
  },
}
