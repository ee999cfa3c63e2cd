import {putResolve, spawn} from 'redux-saga/effects'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {FileLog} from '#/core/file-log/file-log'
import {updateWebAppManifests} from '#/core/remote-config/receivers'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {reset} from '#/core/store/root-actions'
import {typedSelect} from '#/core/store/typed-effects'
import {catchAndLog} from '#/core/store/watchers'
import {buildSettings} from '#/platform/build-settings'

/** Detects stored data from the backend of another newspaper, deletes them with a full reset, and returns true in that case. */
export function* tenantMigrationFlow() {
  const {CLIENT, BRAND, API_ENDPOINT = ''} = buildSettings
  const buildTenant = `${CLIENT}-${BRAND}`.toLowerCase()
  const storedBaseApiUrl = yield* typedSelect(({userInfo}: WithUserInfo) => userInfo.session.baseApiUrl ?? '')
  const persistedBaseApiUrl = storedBaseApiUrl.toLowerCase()

  // The stored URL only shows which newspaper it belongs to if the backend's URLs contain client and brand.
  const isTenantInUrls = API_ENDPOINT.toLowerCase().includes(buildTenant)
  const isOtherTenant = isTenantInUrls && !!persistedBaseApiUrl && !persistedBaseApiUrl.includes(buildTenant)
  if (!isOtherTenant) return false

  FileLog.log('tenantMigrationFlow - tenant migration detected, resetting', {buildTenant, persistedBaseApiUrl})
  // The reset below keeps the remote configuration, so it must be refreshed separately. `spawn` does this in the background, and
  // continues if the app-open flow is cancelled.
  yield spawn(catchAndLog(refreshRemoteConfigFlow))
  yield putResolve(reset())
  return true
}

function* refreshRemoteConfigFlow() {
  yield RemoteConfigService.forceRefresh()
  yield updateWebAppManifests()
}
