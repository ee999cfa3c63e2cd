import type {FoundVersion} from './versions'

interface Situation {
  hasSession: boolean
  latest: FoundVersion | null
  active: FoundVersion | null
}

const isDone = (version: FoundVersion | null) => version?.downloadStage === 'done'

/**
 * Returns the version for the next session, or undefined if the current session continues. `asksFirst` means that the user must
 * confirm an alert first.
 */
export function findNextSession({hasSession, latest, active}: Situation) {
  // Without `active`, the version of the current session has been deleted, so a new session is needed.
  if (hasSession && active) {
    const isForced = latest?.manifest.forceUpdate === true && isDone(latest) && latest.versionUUID !== active.versionUUID
    return isForced ? {versionUUID: latest.versionUUID, asksFirst: true} : undefined
  }
  const next = [latest, active].find(isDone)
  return next ? {versionUUID: next.versionUUID, asksFirst: false} : undefined
}
