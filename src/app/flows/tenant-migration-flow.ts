import {putResolve, spawn} from 'redux-saga/effects'

import {getBuildTenant, isOfOtherTenant} from '#/backend/requests/backend-addresses'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {FileLog} from '#/core/file-log/file-log'
import {updateWebAppManifests} from '#/core/remote-config/receivers'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {reset} from '#/core/store/root-actions'
import {typedSelect} from '#/core/store/typed-effects'
import {catchAndLog} from '#/core/store/watchers'

/** Detects stored data from the backend of another newspaper, deletes them with a full reset, and returns true in that case. */
export function* tenantMigrationFlow() {
  const storedBaseApiUrl = yield* typedSelect(({userInfo}: WithUserInfo) => userInfo.session.baseApiUrl ?? '')
  const persistedBaseApiUrl = storedBaseApiUrl.toLowerCase()
  if (!persistedBaseApiUrl || !isOfOtherTenant(persistedBaseApiUrl)) return false

  const buildTenant = getBuildTenant()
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
