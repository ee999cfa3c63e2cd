import {config} from '#/core/config/config'
import {webappRootPath} from '#/core/file-system/app-paths'
import {deletePath, pathExists} from '#/core/file-system/files'
import {isOndeviceWebappModule} from '#/core/navigation/modules'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'

import {setClearOnDeviceWebappLocalStorage} from './clear-flags'
import {logFailure, logInfo} from './log'
import {useOnDeviceWebAppSystem} from './versions'

/** Deletes all versions of the on-device web app. Its pages clear their local storage at the next load. */
async function resetOnDeviceWebappState() {
  const {versions, deleteVersion} = useOnDeviceWebAppSystem.getState()
  const versionUUIDs = Object.keys(versions)
  try {
    logInfo('APP_DEBUG', {cleanupStage: 'RESET_STARTED'})
    if (await pathExists(webappRootPath)) {
      await deletePath(webappRootPath)
      logInfo('APP_DEBUG', {cleanupStage: 'RESET_DIRECTORY_DELETED', path: webappRootPath})
    }
    versionUUIDs.forEach(deleteVersion)
    logInfo('APP_DEBUG', {cleanupStage: 'RESET_COMPLETED', versionsRemoved: versionUUIDs.length})
  } catch (error) {
    logFailure('UNEXPECTED_ERROR', error, 'Unknown error', {cleanupStage: 'RESET_ERROR'})
    throw error
  }
  for (const {externalWebContentKey: key} of config.modules.filter(isOndeviceWebappModule)) {
    if (key) await Store.dispatch(setClearOnDeviceWebappLocalStorage(key))
  }
}

/** Called from the developer settings. */
export async function handleResetOnDeviceWebapp() {
  try {
    await resetOnDeviceWebappState()
    const title = t('settings.developer.content.resetOnDeviceWebapp')
    showAlert({title, message: 'On-device webapp engine and state have been completely reset'})
  } catch (error) {
    const reason = (error instanceof Error && error.message) || 'Unknown error'
    showAlert({title: 'Error', message: `Failed to reset on-device webapp: ${reason}`})
  }
}
