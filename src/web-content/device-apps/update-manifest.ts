import {config} from '#/core/config/config'
import {getCustomManifestUrl} from '#/core/device-keys/custom-manifest-urls'
import {FileLog} from '#/core/file-log/file-log'
import {isOndeviceWebappModule} from '#/core/navigation/modules'
import {getActiveOnDeviceWebappEnvironment} from '#/core/remote-config/on-device-webapps'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {setTimeoutPromise} from '#/core/wait'
import {remoteConfigService} from '#/platform/remote-config-service'

import {forgetMissingVersions} from './clean-up'
import {downloadLatestManifest} from './download-manifest'
import {runNextDownloadStep} from './engine-download'
import {logDebug, logFailure} from './log'
import {getLatestVersion, whenVersionsLoaded} from './versions'

const RETRY_DELAY = 1000

let last = Promise.resolve()

/**
 * Checks for new versions of the on-device web app. Checks run one after another, because parallel checks could record the same
 * version twice.
 */
export const updateManifest = () => (last = last.then(checkAll))

/**
 * Retries the first download of the web app. It may have failed because the remote configuration, which contains the URL of the
 * manifest, couldn't be fetched, or because the download of the ZIP archive was interrupted.
 */
export async function retryFirstDownload() {
  const latest = getLatestVersion()
  if (latest) return runNextDownloadStep(latest, true)
  if (!remoteConfigService.fetchTimeMillis) await RemoteConfigService.fetch()
  await updateManifest()
}

const getModuleKeys = () => config.modules.filter(isOndeviceWebappModule).flatMap(({externalWebContentKey: key}) => key || [])

async function checkAll() {
  const moduleKeys = getModuleKeys()
  const enginesChecked = moduleKeys.length
  if (enginesChecked > 1)
    FileLog.warning('Several on-device web apps are configured, but all of them will display the newest engine', {moduleKeys})
  try {
    await whenVersionsLoaded()
    await forgetMissingVersions()
    const information = await RemoteConfigService.getOnDeviceWebappInformation()
    await Promise.all(moduleKeys.map(key => check(key, information)))
    logDebug('MANIFEST_UPDATE_COMPLETE', {enginesChecked})
  } catch (error) {
    logFailure('MANIFEST_UPDATE_FAILED', error, 'Unknown error', {enginesChecked})
  }
}

type Information = Awaited<ReturnType<typeof RemoteConfigService.getOnDeviceWebappInformation>>

async function check(moduleKey: string, information: Information) {
  const configured = information.get(moduleKey)?.get(getActiveOnDeviceWebappEnvironment(moduleKey) ?? '')
  if (!configured) return
  const info = {...configured, url: (await getCustomManifestUrl(moduleKey)) || configured.url}
  if (await downloadLatestManifest(info)) return
  await setTimeoutPromise(RETRY_DELAY)
  await downloadLatestManifest(info)
}
