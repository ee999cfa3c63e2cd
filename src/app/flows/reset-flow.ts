import type {Action} from '@reduxjs/toolkit'
import {call, put} from 'redux-saga/effects'

import {EAppOpenFlow} from '#/app/flows/app-open-causes'
import {resetBrandproductSelection} from '#/backend/chosen-brand-product'
import {SessionManager} from '#/backend/session/session-manager'
import {config} from '#/core/config/config'
import {removeAsyncStorage} from '#/core/device-keys/full-reset'
import {FileLog} from '#/core/file-log/file-log'
import {updateWebAppManifests} from '#/core/remote-config/receivers'
import {reset} from '#/core/store/root-actions'
import {deleteAllDownloadRecords} from '#/downloads/publication-queue/cancelling'

import {onAppOpen} from './app-flow-actions'
import {discardDataFolder} from './discard-data-folder'
import {waitForAppOpenFlow} from './run-app-open-flow'

/**
 * Deletes all data that came from the backend, and restarts the app-open flow. Reducers reset their slices on the same action.
 */
export function* resetFlow({type}: Action) {
  FileLog.log('resetFlow')
  yield call(deleteAllDownloadRecords)
  yield call(discardDataFolder)
  yield call(removeAsyncStorage)
  // A full reset also resets the selected newspaper. The selection is kept when a developer switches the backend environment.
  if (config.brandproduct.multiTitleApp && type === reset.type) resetBrandproductSelection()
  SessionManager.reset()
  void updateWebAppManifests()
  // A request for the app-open flow would be ignored while the flow is running.
  yield call(waitForAppOpenFlow)
  yield put(onAppOpen(EAppOpenFlow.APP_STARTUP))
}
