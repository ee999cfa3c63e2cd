import {isSession, parseSession, type SessionData} from '#/backend/session/session-data'
import {isDateExpired} from '#/backend/session/session-expiry'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {buildSettings} from '#/platform/build-settings'
import {keyValueStore} from '#/platform/key-value-store'
import {encryptOnPhone, decryptOnPhone} from '#/platform/sealing'

const STORAGE_KEY = `${ASYNC_STORAGE_PREFIX}_stored_session`

/**
 * Returns undefined if no valid session is stored or if it belongs to another title (newspaper). Sessions stored by earlier app
 * versions have no `ofTitle`. They count as sessions of the current title.
 */
export async function getStoredSession(): Promise<SessionData | undefined> {
  const encryptedSession = await keyValueStore.getItem(STORAGE_KEY)
  if (!encryptedSession) return
  try {
    const {ofTitle = buildSettings.BRAND, ...session} = JSON.parse(await decryptOnPhone(encryptedSession))
    return ofTitle === buildSettings.BRAND ? parseSession(session) : undefined
  } catch {
    return
  }
}

/** Returns the stored session if it is valid and hasn't expired. */
export async function getValidStoredSession() {
  const session = await getStoredSession()
  if (!session || !isSession(session) || isDateExpired(session.sessionInfo?.expiresIn)) return undefined
  return session
}

export const storeSessionData = async (session: SessionData) =>
  keyValueStore.setItem(STORAGE_KEY, await encryptOnPhone(JSON.stringify({...session, ofTitle: buildSettings.BRAND})))

export const removeStoredSession = () => keyValueStore.removeItem(STORAGE_KEY)
