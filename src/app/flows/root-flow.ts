import {spawn, take} from 'redux-saga/effects'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {stringifyError} from '#/core/failures/stringify-error'
import type {Feature} from '#/core/feature'
import {stateLoaded} from '#/core/store/state-loaded'
import {catchAndLog} from '#/core/store/watchers'

/** Starts the sagas of all features, in the order of `features`, when the persisted state has loaded. */
export const createRootFlow = (features: Feature[]) =>
  function* rootFlow() {
    const {payload}: ReturnType<typeof stateLoaded> = yield take(stateLoaded)
    if (payload.error) {
      reportEvent(EAnalyticsEvent.STATE_LOAD_ERROR, {error: stringifyError(payload.error)})
    }
    for (const {flow} of features) if (flow) yield spawn(catchAndLog(flow))
  }
