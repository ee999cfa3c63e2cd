import {isSession, readSession, type SessionData} from '#/backend/session/session-data'
import {isDateExpired} from '#/backend/session/session-expiry'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {buildSettings} from '#/platform/build-settings'
import {keyValueStore} from '#/platform/key-value-store'
import {seal, unseal} from '#/platform/sealing'

const KEY = `${ASYNC_STORAGE_PREFIX}_stored_session`

/**
 * Returns undefined if no valid session is stored or if it belongs to another title (newspaper). Sessions stored by earlier app
 * versions have no `ofTitle`. They count as sessions of the current title.
 */
export async function getStoredSession(): Promise<SessionData | undefined> {
  const stored = await keyValueStore.getItem(KEY)
  if (!stored) return
  try {
    const {ofTitle = buildSettings.BRAND, ...session} = JSON.parse(await unseal(stored))
    return ofTitle === buildSettings.BRAND ? readSession(session) : undefined
  } catch {
    return
  }
}

/** Returns the stored session if it is valid and hasn't expired. */
export async function getValidStoredSession() {
  const stored = await getStoredSession()
  return stored && isSession(stored) && !isDateExpired(stored.sessionInfo?.expiresIn) ? stored : undefined
}

export const storeSessionData = async (session: SessionData) =>
  keyValueStore.setItem(KEY, await seal(JSON.stringify({...session, ofTitle: buildSettings.BRAND})))

export const removeStoredSession = () => keyValueStore.removeItem(KEY)
