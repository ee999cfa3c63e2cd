import type {Action} from '@reduxjs/toolkit'
import {call, put, putResolve} from 'redux-saga/effects'

import {resetBrandproductSelection} from '#/backend/chosen-brand-product'
import {SessionManager} from '#/backend/session/session-manager'
import {config} from '#/core/config/config'
import {removeAsyncStorage} from '#/core/device-keys/full-reset'
import {FileLog} from '#/core/file-log/file-log'
import {DATA_DIR} from '#/core/constants'
import {reset} from '#/core/root-actions'
import {EAppOpenFlow} from '#/core/vocabularies'
import {downloadReset} from '#/downloads/actions'
import {files} from '#/platform/files'

import {whenOpened} from './opening'
import {onAppOpen} from './root-actions'

/** Forgets everything that came from the backend and starts over. The slices answer the action that led here themselves. */
export function* resetFlow({type}: Action) {
  FileLog.log('resetFlow')
  yield putResolve(downloadReset())
  yield call(discardData)
  yield call(removeAsyncStorage)
  // A change of environment keeps the chosen title.
  if (config.brandproduct.multiTitleApp && type === reset.type) resetBrandproductSelection()
  SessionManager.reset()
  // While an opening runs, the request for another one would be dropped.
  yield call(whenOpened)
  yield put(onAppOpen(EAppOpenFlow.APP_STARTUP))
}

const DATA_URI = `file://${DATA_DIR}`

/** Moves the folder aside at once, so that what is downloaded next isn't caught by the slow removal. */
async function discardData() {
  const aside = `${DATA_URI}-discarded-${Date.now()}`
  try {
    if (!(await files.getInfo(DATA_URI)).exists) return
    await files.move(DATA_URI, aside)
    files.deletePath(aside).catch(error => FileLog.error('The old data folder stays', {aside}, error))
  } catch (error) {
    FileLog.error('Failed to discard the data folder', undefined, error)
  }
}
