import {all, putResolve} from 'redux-saga/effects'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {openSessionFlow} from '#/backend/flows/session-flow'
import {fetchProfileValueFlow} from '#/backend/flows/profile-values-flow'
import * as actions from '#/backend/user/user-info-actions'
import {every, latest} from '#/core/store/watchers'
import {EProfileValues} from '#/backend/user/user-words'

const onOpenSessionSuccessLoggingAnalytics = () => AnalyticsBaseManager.onOpenSessionSuccess()

/** The region is in the state before its list is asked for. */
function* updateSelectedRegion({payload: region}: ReturnType<typeof actions.changeRegion>) {
  yield putResolve(actions.fetchProfileValueSuccess({type: EProfileValues.REGION, value: region}))
  yield putResolve({type: 'FETCH_PUB_START', payload: region.value})
}

/** Runs for the whole process. */
export function* userSessionRootFlow() {
  yield all([
    latest(actions.openSessionStart, openSessionFlow),
    latest(actions.openSessionSuccess, onOpenSessionSuccessLoggingAnalytics),
    every(actions.fetchProfileValueStart, fetchProfileValueFlow),
    latest(actions.changeRegion, updateSelectedRegion),
  ])
}
