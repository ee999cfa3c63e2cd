import {call} from 'redux-saga/effects'

import {SessionManager} from '#/backend/session/session-manager'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {getPreviousAppVersion, updateStoredPreviousAppVersion} from '#/core/device-keys/app-version'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {typedCall, typedSelect} from '#/core/store/typed-effects'
import {device} from '#/platform/device'

/** Runs once after each app update, as soon as there is an internet connection. */
export function* appUpdateFlow() {
  const prevAppVersion = yield* typedCall(getPreviousAppVersion)
  // Early versions of the app wrote a single log file. Now there is one for each day.
  yield call(FileLog.removeOldLogFile)
  FileLog.removeOldLogs()
  // Removes the request to update the app from the stored session.
  yield call(SessionManager.modifyStoredSessionAppUpdatePopupBooleans)
  yield call(updateStoredPreviousAppVersion)
  const isLoggedIn = yield* typedSelect(selectLoggedIn)
  reportEvent(EAnalyticsEvent.APP_UPDATE, {isLoggedIn})
  FileLog.log('appUpdateFlow DONE', {prevAppVersion, currAppVersion: device.appVersion})
}
