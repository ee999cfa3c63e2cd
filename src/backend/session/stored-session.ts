import type {SessionData} from '#/backend/session/session-data'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'
import {seal, unseal} from '#/platform/sealing'

const KEY = `${ASYNC_STORAGE_PREFIX}_stored_session`

/** Absent when nothing readable is stored. */
export async function getStoredSession(): Promise<SessionData | undefined> {
  const stored = await keyValueStore.getItem(KEY)
  if (!stored) return
  try {
    return JSON.parse(await unseal(stored)) ?? undefined
  } catch {
    return
  }
}

export const storeSessionData = async (session: SessionData) => keyValueStore.setItem(KEY, await seal(JSON.stringify(session)))
