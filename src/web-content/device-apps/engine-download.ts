import {downloadZipForVersion, extractEngineFromZipForVersion, verifyExtractedFilesForVersion} from './engine-steps'
import {logDebug} from './log'
import type {DownloadStage, FoundVersion} from './versions'

const steps: Record<DownloadStage, ((version: FoundVersion) => Promise<unknown>) | undefined> = {
  manifest: ({versionUUID, manifest}) => downloadZipForVersion(versionUUID, manifest.downloadUrl, manifest.sha256),
  zip: ({versionUUID}) => extractEngineFromZipForVersion(versionUUID),
  files: ({versionUUID, manifest}) => verifyExtractedFilesForVersion(versionUUID, manifest.files ?? []),
  done: undefined,
}

/** The download steps in progress. `isRequestedAgain` is set if a step was requested again while it was running. */
const running = new Map<string, {isRequestedAgain: boolean}>()

/** Runs the next download step. The step updates the version in the store, which triggers the next call. */
export async function runNextDownloadStep(version: FoundVersion | null, hasInternet: boolean | null) {
  if (!hasInternet) return logDebug('ENGINE_DOWNLOAD_PAUSED_NO_INTERNET')
  const step = version && steps[version.downloadStage]
  if (!step) return logDebug('NO_ENGINE_DOWNLOAD_NEEDED')

  const key = `${version.versionUUID}/${version.downloadStage}`
  const earlier = running.get(key)
  if (earlier) return void (earlier.isRequestedAgain = true)
  const run = {isRequestedAgain: false}
  running.set(key, run)
  const isDone = await step(version)
  running.delete(key)
  // The step has failed, but it was requested again in the meantime, because the connection has returned. So it is retried.
  if (isDone === false && run.isRequestedAgain) await runNextDownloadStep(version, hasInternet)
}
