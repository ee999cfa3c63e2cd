import {all} from 'redux-saga/effects'

import {changeBrandproduct, openSessionFail} from '#/backend/user/user-info-actions'
import {provide} from '#/core/extension-points'
import {type Feature, appEvents} from '#/core/feature'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {Store} from '#/core/store/store'
import {onLatest, onLeading} from '#/core/store/watchers'
import {fetchMissingLists} from '#/kiosk/missing-lists'

import {initBGTask as appMovedToBackground, onAppOpen, startBackgroundTasks} from './app-flow-actions'
import {EAppOpenFlow} from './app-open-causes'
import {
  initBG as endBackgroundTaskAfterDownloads,
  startBackgroundTasksFlow as removeOldEditionsInBackground,
} from './background-flows'
import {removeDiscardedFolders} from './discard-data-folder'
import {fetchListsOfNewTitle} from './fetch-lists-of-new-title'
import {resetFlow} from './reset-flow'
import {retryFirstSession} from './retry-first-session'
import {runAppOpenFlow, waitForAppOpenFlow} from './run-app-open-flow'
import {resetOnAppOpenTimer, timerSlice} from './timer-slice'

function* generalFlows() {
  yield all([
    onLatest(reset, resetFlow),
    onLatest(switchEnvironments, resetFlow),
    onLatest(startBackgroundTasks, removeOldEditionsInBackground),
    onLatest(appMovedToBackground, endBackgroundTaskAfterDownloads),
    // `onLeading` ignores requests while the flow is running, because the running flow already fetches everything.
    onLeading(onAppOpen, runAppOpenFlow),
    onLatest(openSessionFail, retryFirstSession),
    onLatest(changeBrandproduct, fetchListsOfNewTitle),
  ])
}

async function rerunAppOpenFlow() {
  // The app-open flow that failed to load the lists may still be running. New requests are ignored until it has ended.
  await waitForAppOpenFlow()
  await Store.dispatch(resetOnAppOpenTimer())
  await Store.dispatch(onAppOpen(EAppOpenFlow.RECONNECTED_TO_INTERNET))
}

export const general: Feature = {
  slices: [timerSlice],
  flow: generalFlows,
  provides: [provide(appEvents.left, removeDiscardedFolders), provide(fetchMissingLists, rerunAppOpenFlow)],
}
