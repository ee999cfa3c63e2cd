import {call, putResolve, select} from 'redux-saga/effects'

import {TError} from '#/backend/errors/coded-error'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import type {SessionData} from '#/backend/session/session-data'
import {SessionManager} from '#/backend/session/session-manager'
import {getStoredSession, storeSessionData} from '#/backend/session/stored-session'
import {openSessionFail, openSessionSuccess} from '#/backend/user/user-info-actions'
import {selectUserId} from '#/backend/user/user-selectors'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import {switchEnvironments} from '#/core/store/root-actions'
import {t} from '#/i18n/translate'

/** The reader knows that there is no first session yet; the attempts that follow need no further word. */
let isFailureTold = false

/** Restores the stored session, or opens a new one. Ends in "FETCH_SESSION_SUCCESS" or "FETCH_SESSION_FAIL", never fails. */
export function* openSessionFlow({payload: forceFresh}: {payload: boolean}) {
  FileLog.log('openSessionFlow', {forceFreshOpenSession: forceFresh})
  try {
    const session: SessionData = yield call(restoreOrOpen, forceFresh)
    yield call(switchEnvironmentsIfNeeded, session)
    isFailureTold = false
    yield putResolve(openSessionSuccess(session))
    FileLog.log('openSessionFlow_SUCCESS', {userId: session.userData?.userID})
  } catch (error) {
    const userId: number = yield select(selectUserId)
    if (userId === 0 && !isFailureTold) {
      isFailureTold = true
      alert(t('openSession.error.title'), t('openSession.error.content'))
    }
    FileLog.error('openSessionFlow_FAIL', {userId}, error)
    yield putResolve(openSessionFail(error))
  }
}

async function restoreOrOpen(forceFresh: boolean): Promise<SessionData> {
  const stored = await getStoredSession()
  if (!forceFresh && stored?.sessionInfo?.sessionId && !SessionManager.isDateExpired(stored.sessionInfo.expiresIn)) {
    FileLog.log('openSessionFlow - restoring previous session')
    SessionManager.restoreSession(stored)
    return stored
  }
  FileLog.log('openSessionFlow - opening new session')
  const opened = await SessionManager.open()
  // A refusal comes as an ordinary reply: kept, it would stand for a session until it expired.
  if (!opened.sessionInfo?.sessionId) throw new TError('D06001', new Error('The reply names no session'))
  storeSessionData(opened).catch(error => FileLog.error('openSessionFlow - session not stored', undefined, error))
  return opened
}

/** A session of another backend address takes everything from the old one with it. */
function* switchEnvironmentsIfNeeded({appConfigData}: SessionData) {
  const apiUrl = appConfigData?.defaultUrls?.apiUrl
  if (!apiUrl || apiUrl === getBaseUrl()) return
  alert(t('openSession.envSwitch.title'), t('openSession.envSwitch.content'))
  yield putResolve(switchEnvironments())
}
