import type {Action} from '@reduxjs/toolkit'
import {call, put} from 'redux-saga/effects'

import {EAppOpenFlow} from '#/app/flows/app-open-causes'
import {resetBrandproductSelection} from '#/backend/chosen-brand-product'
import {SessionManager} from '#/backend/session/session-manager'
import {config} from '#/core/config/config'
import {removeAsyncStorage} from '#/core/device-keys/full-reset'
import {FileLog} from '#/core/file-log/file-log'
import {updateManifests} from '#/core/remote-config/receivers'
import {reset} from '#/core/store/root-actions'
import {forgetAllDownloads} from '#/downloads/publication-queue/cancelling'

import {onAppOpen} from './app-flow-actions'
import {discardData} from './discard-data'
import {whenOpened} from './opening'

/** Forgets everything that came from the backend and starts over. The slices answer the action that led here themselves. */
export function* resetFlow({type}: Action) {
  FileLog.log('resetFlow')
  yield call(forgetAllDownloads)
  yield call(discardData)
  yield call(removeAsyncStorage)
  // A change of environment keeps the chosen title.
  if (config.brandproduct.multiTitleApp && type === reset.type) resetBrandproductSelection()
  SessionManager.reset()
  void updateManifests()
  // While an opening runs, the request for another one would be dropped.
  yield call(whenOpened)
  yield put(onAppOpen(EAppOpenFlow.APP_STARTUP))
}
