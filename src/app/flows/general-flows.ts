import {all} from 'redux-saga/effects'

import type {Feature} from '#/core/feature'
import {reset, switchEnvironments} from '#/core/root-actions'
import {latest, leading} from '#/core/store/watchers'

import {initBG, startBackgroundTasksFlow} from './background-flows'
import {removeDiscardedData} from './discard-data'
import {open} from './opening'
import {resetFlow} from './reset-flow'
import {initBGTask, onAppOpen, startBackgroundTasks} from './root-actions'
import {timerReducer} from './timer-slice'

function* generalFlows() {
  yield all([
    latest(reset, resetFlow),
    latest(switchEnvironments, resetFlow),
    latest(startBackgroundTasks, startBackgroundTasksFlow),
    latest(initBGTask, initBG),
    // A request that comes while the application is being opened has nothing to add.
    leading(onAppOpen, open),
  ])
}

export const general: Feature = {
  reducers: {timer: timerReducer},
  flow: generalFlows,
  moments: {left: removeDiscardedData},
}
