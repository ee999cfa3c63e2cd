import {TError} from '#/backend/errors/coded-error'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import {getGeneralPostParameters} from '#/backend/session/device-parameters'
import type {SessionData} from '#/backend/session/session-data'
import {isDateExpired, withExpiry} from '#/backend/session/session-expiry'
import {getStoredSession, storeSessionData} from '#/backend/session/stored-session'
import {showUpdatePrompt} from '#/backend/session/update-prompt'
import {selectUserId} from '#/backend/user/user-selectors'
import {Store} from '#/core/store/store'

let session: SessionData | undefined
let opening: Promise<SessionData> | undefined
let openings = 0
/** Until this run has a session of its own, or was told to forget the last one's. */
let mayTakeStored = true
/** What early screens go on with; the opening of the application has still to look after it. */
let borrowed: SessionData | undefined
const resetListeners: (() => void)[] = []

/** Screens may ask for the session before the opening of the application has come to it. */
async function takeStoredSession() {
  if (!mayTakeStored || opening) return
  const stored = await getStoredSession()
  const isValid = stored?.sessionInfo?.sessionId && !isDateExpired(stored.sessionInfo.expiresIn)
  if (!isValid || !mayTakeStored || opening) return
  borrowed = stored
  SessionManager.restoreSession(stored)
}

const isOver = () => !session?.sessionInfo?.expiresIn || isDateExpired(session.sessionInfo.expiresIn)

/** Keeper of the backend session; it lives in memory, the session flows keep the stored copy. */
export const SessionManager = {
  /** Opens a session; calls that come meanwhile share the request. */
  open(): Promise<SessionData> {
    if (opening) return opening
    const number = ++openings
    mayTakeStored = false
    // Whoever still waits for an opening that was given up goes on with the newer one, whatever came of his.
    const isGivenUp = () => number !== openings
    const request = requestSession()
      .then(
        opened => {
          if (isGivenUp()) return SessionManager.getSession()
          if (opened.sessionInfo?.sessionId) session = opened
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

  /** Forgets everything bound to the session. */
  reset() {
    session = undefined
    opening = undefined
    openings++
    mayTakeStored = false
    for (const forget of resetListeners) forget()
  },

  /** For what other calls of the session service keep in memory. */
  onReset: (forget: () => void) => void resetListeners.push(forget),

  async getSession(): Promise<SessionData> {
    await takeStoredSession()
    return session && !isOver() ? session : SessionManager.open()
  },
  getSessionId: () => session?.sessionInfo?.sessionId,
  getUserId: () => session?.sessionInfo?.userId,
  getLXTag: () => session?.appConfigData?.lxTag,
  getIsDeveloper: () => session?.userData?.developer,
  getIsTechnicalUser: () => session?.userData?.technical,
  getIsPreview: () => session?.userData?.preview,

  isDateExpired,
  sessionHasExpired: () => session === borrowed || isOver(),

  getGeneralPostParameters,

  /** Makes a call once there is a session; an expired one will do, the backend refuses it when it minds. */
  async openSessionIfRequired<Result>(call: () => Promise<Result>): Promise<Result> {
    await takeStoredSession()
    if (!session) await SessionManager.open()
    return call()
  },

  /** Asks for an update of the application when the session offers or demands one. */
  updateCheck: () => showUpdatePrompt(session?.appData),

  /** After an update the old demand no longer holds; the next call opens a fresh session. */
  async modifyStoredSessionAppUpdatePopupBooleans() {
    const stored = await getStoredSession()
    if (stored?.appData) {
      // The opening that follows reads it again.
      await storeSessionData({...stored, appData: {...stored.appData, askForUpdate: false, forceUpdate: false}})
    }
    SessionManager.reset()
  },
}

async function requestSession() {
  const {body} = await sessionClient.send<SessionData>({
    method: 'POST',
    url: `${getBaseUrl()}Session/SessionService.svc/json/OpenSession/v2`,
    body: {...getGeneralPostParameters(), userId: selectUserId(Store.getState() ?? {})},
  })
  return withExpiry(body)
}
