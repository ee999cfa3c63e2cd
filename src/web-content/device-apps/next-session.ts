import type {FoundVersion} from './versions'

interface SessionState {
  hasSession: boolean
  latestVersion: FoundVersion | null
  activeVersion: FoundVersion | null
}

const isDownloaded = (version: FoundVersion | null) => version?.downloadStage === 'done'

/**
 * Returns the version of the on-device web app for its next session. Returns undefined if the current session continues, or if no
 * version is completely downloaded. A session starts when the web app is loaded, and always displays the same version.
 * `needsConfirmation` means that the user must confirm an alert first.
 */
export function findNextSession({hasSession, latestVersion, activeVersion}: SessionState) {
  // Without `activeVersion`, the version of the current session has been deleted, so a new session is needed.
  if (hasSession && activeVersion) {
    const isUpdateForced =
      latestVersion?.manifest.forceUpdate === true &&
      isDownloaded(latestVersion) &&
      latestVersion.versionUUID !== activeVersion.versionUUID
    return isUpdateForced ? {versionUUID: latestVersion.versionUUID, needsConfirmation: true} : undefined
  }
  const nextVersion = [latestVersion, activeVersion].find(isDownloaded)
  return nextVersion ? {versionUUID: nextVersion.versionUUID, needsConfirmation: false} : undefined
}
