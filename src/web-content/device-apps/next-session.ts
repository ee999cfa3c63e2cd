import type {FoundVersion} from './versions'

interface Situation {
  /** Whether a session runs. */
  hasSession: boolean
  latest: FoundVersion | null
  active: FoundVersion | null
}

const isDone = (version: FoundVersion | null) => version?.downloadStage === 'done'

/** Which version a session starts with, if one is due; with `asksFirst` the reader is told before. */
export function findNextSession({hasSession, latest, active}: Situation) {
  // A session whose version was deleted has nothing to show.
  if (hasSession && active) {
    const isForced = latest?.manifest.forceUpdate === true && isDone(latest) && latest.versionUUID !== active.versionUUID
    return isForced ? {versionUUID: latest.versionUUID, asksFirst: true} : undefined
  }
  const next = [latest, active].find(isDone)
  return next ? {versionUUID: next.versionUUID, asksFirst: false} : undefined
}
