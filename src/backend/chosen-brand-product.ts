import {getProfileValueRequests} from '#/backend/flows/profile-values-flow'
import {asyncOpenSession} from '#/backend/session/async-open-session'
import {SessionManager} from '#/backend/session/session-manager'
import {storeProfileValue} from '#/backend/user/stored-profile-values'
import {EProfileValues} from '#/backend/user/user-enums'
import {
  changeBrandproduct,
  fetchProfileValueReset,
  fetchProfileValueStart,
  fetchProfileValueSuccess,
} from '#/backend/user/user-info-actions'
import type {Brandproduct} from '#/backend/user/user-info-state'
import {selectBrandproductCode} from '#/backend/user/user-selectors'
import {replaceBrandproductInUrl} from '#/core/config/config'
import {DATA_DIR} from '#/core/constants'
import {createExtensionPoint} from '#/core/extension-points'
import {CrashlyticsManager} from '#/core/failures/crash'
import {deleteFromPath} from '#/core/file-system/delete-from-path'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppSetupLogger} from '#/core/logging/typed-loggers'
import {updateWebAppManifests} from '#/core/remote-config/receivers'
import {queryClient} from '#/core/store/query-client'
import {reset} from '#/core/store/root-actions'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import {buildSettings} from '#/platform/build-settings'

/** Sets the backend URLs and the brand code for the selected newspaper. Changes nothing if one of the URLs is invalid. */
function overrideBuildSettings(code: string) {
  const API_ENDPOINT = replaceBrandproductInUrl(buildSettings.API_ENDPOINT, code)
  const WEBREADER = replaceBrandproductInUrl(buildSettings.WEBREADER, code)
  Object.assign(buildSettings, {API_ENDPOINT, WEBREADER, BRAND: code.toUpperCase()})
}

const setCrashReportBrand = (code: string) =>
  CrashlyticsManager.setAttributes({brandproduct: `${buildSettings.CLIENT}-${code}`.toUpperCase()})

/** The build settings are only changed in memory, so the newspaper that the user selected is applied again at each launch. */
export async function loadSelectedBrandproduct() {
  await Store.waitUntilStoreIsLoaded()
  const code = selectBrandproductCode(Store.getState() ?? {})
  if (!code || code === buildSettings.BRAND) return
  overrideBuildSettings(code)
  setCrashReportBrand(code)
}

export const resetBrandproductSelection = () => overrideBuildSettings(buildSettings.CLIENT)

/** Implemented by the downloads feature. Cancels all downloads, because they would fail after the switch to another newspaper. */
export const endDownloads = createExtensionPoint('endDownloads', async () => {})

/** Implemented by the downloads feature. Removes the editions of the previous newspaper from the Redux state. */
export const removeEditionsFromState = createExtensionPoint('removeEditionsFromState', async () => {})

/** Switches the app to another newspaper and deletes all data of the previous one. Resolves with false if this fails. */
export async function updateSelectedBrandproduct(brandproduct: Brandproduct) {
  try {
    await endDownloads()
    overrideBuildSettings(brandproduct.value)
    await Store.dispatch(changeBrandproduct(brandproduct))
    // This also discards a session that is still being opened, because it belongs to the previous newspaper.
    SessionManager.reset()
    // The selected newspaper is a profile value, and this action sets the value in the state.
    await Store.dispatch(fetchProfileValueSuccess({type: EProfileValues.BRANDPRODUCT, value: brandproduct}))
    await Store.dispatch(fetchProfileValueReset(EProfileValues.REGION))
    await storeProfileValue(EProfileValues.REGION, [])
    await removeEditionsFromState()
    void queryClient.resetQueries()
    // From here on, the selection is kept even if the app is closed.
    await Store.flushPersistor()
    // This folder contains the downloaded files, but not the persisted state. The deletion is awaited, because it could otherwise
    // remove files of the new newspaper.
    await deleteFromPath(DATA_DIR)
    void updateWebAppManifests()
    await asyncOpenSession(/* forceFresh */ true)
    for (const request of getProfileValueRequests()) await Store.dispatch(fetchProfileValueStart(request))
    setCrashReportBrand(brandproduct.value)
    return true
  } catch (error) {
    handleSwitchError(brandproduct, error)
    return false
  }
}

/** `brandproduct` is the newspaper to which the app couldn't switch. */
function handleSwitchError(brandproduct: Brandproduct, error: unknown) {
  showAlert({
    title: t('settings.brandproduct.errorAlert.title'),
    message: t('settings.brandproduct.errorAlert.message', {brandproduct: brandproduct.description}),
    buttons: [{text: t('settings.brandproduct.errorAlert.dismiss')}],
  })
  AppSetupLogger.error({
    action: 'UNEXPECTED_ERROR',
    message: `Error when selecting a Brandproduct (${JSON.stringify(brandproduct)})`,
    error: errorToLogEntry(error),
  })
  // The switch may have stopped halfway, so the data of both newspapers are deleted.
  void Store.dispatch(reset())
}
