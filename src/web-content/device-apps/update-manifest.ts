import {config} from '#/core/config/config'
import {getCustomManifestUrl} from '#/core/device-keys/custom-manifest-urls'
import {FileLog} from '#/core/file-log/file-log'
import {isOndeviceWebappModule} from '#/core/navigation/modules'
import {getActiveOnDeviceWebappEnvironment} from '#/core/remote-config/on-device-webapps'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {setTimeoutPromise} from '#/core/wait'
import {remoteConfigSdk} from '#/platform/remote-config-service'

import {removeMissingVersions} from './clean-up'
import {downloadLatestManifest} from './download-manifest'
import {runNextDownloadStep} from './engine-download'
import {logDebug, logFailure} from './log'
import {getLatestVersion, whenVersionsLoaded} from './versions'

const RETRY_DELAY_MILLIS = 1000

let lastCheck = Promise.resolve()

/**
 * Checks for new versions of the on-device web app. Checks run one after another, because parallel checks could record the same
 * version twice. A failed check is only logged, so the next one still runs.
 */
export function updateManifest() {
  lastCheck = lastCheck.then(checkAllModules)
  return lastCheck
}

/**
 * Retries the first download of the web app. It may have failed because the remote configuration, which contains the URL of the
 * manifest, couldn't be fetched, or because the download of the ZIP archive was interrupted.
 */
export async function retryFirstDownload() {
  const latestVersion = getLatestVersion()
  if (latestVersion) return runNextDownloadStep(latestVersion, /* hasInternet */ true)
  const wasRemoteConfigFetched = remoteConfigSdk.fetchTimeMillis > 0
  if (!wasRemoteConfigFetched) await RemoteConfigService.fetch()
  await updateManifest()
}

const getModuleKeys = () => config.modules.filter(isOndeviceWebappModule).flatMap(({externalWebContentKey: key}) => key || [])

async function checkAllModules() {
  const moduleKeys = getModuleKeys()
  const moduleCount = moduleKeys.length
  // In the log, a downloaded web app is called "engine".
  if (moduleCount > 1)
    FileLog.warning('Several on-device web apps are configured, but all of them will display the newest engine', {moduleKeys})
  try {
    await whenVersionsLoaded()
    await removeMissingVersions()
    const manifestsByModule = await RemoteConfigService.getOnDeviceWebappInformation()
    await Promise.all(moduleKeys.map(key => checkModule(key, manifestsByModule)))
    logDebug('MANIFEST_UPDATE_COMPLETE', {enginesChecked: moduleCount})
  } catch (error) {
    logFailure('MANIFEST_UPDATE_FAILED', error, 'Unknown error', {enginesChecked: moduleCount})
  }
}

type ManifestsByModule = Awaited<ReturnType<typeof RemoteConfigService.getOnDeviceWebappInformation>>

/**
 * Downloads a module's manifest if it has changed, and tries once more if this fails. Developers can enter another URL for the
 * manifest.
 */
async function checkModule(moduleKey: string, manifestsByModule: ManifestsByModule) {
  const configuredManifest = manifestsByModule.get(moduleKey)?.get(getActiveOnDeviceWebappEnvironment(moduleKey) ?? '')
  if (!configuredManifest) return
  const manifestSource = {...configuredManifest, url: (await getCustomManifestUrl(moduleKey)) || configuredManifest.url}
  const hasFailed = (await downloadLatestManifest(manifestSource)) === null
  if (!hasFailed) return
  await setTimeoutPromise(RETRY_DELAY_MILLIS)
  await downloadLatestManifest(manifestSource)
}
