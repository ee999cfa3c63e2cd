import {createAction, createReducer} from '@reduxjs/toolkit'

import {changeBrandproduct} from '#/backend/user/user-info-actions'
import {settingsReset} from '#/core/settings/reader-settings'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

export interface TimerState {
  /** When the app-open flow last renewed the session. Not persisted, so the session is renewed at each launch. */
  onAppOpenTimer: number | null
}

const defaultState: TimerState = {onAppOpenTimer: null}

export const setOnAppOpenTimer = createAction<number>('SET_ON_APP_OPEN_TIMER')
export const resetOnAppOpenTimer = createAction('RESET_ON_APP_OPEN_TIMER')

const timerReducer = createReducer(defaultState, builder =>
  builder.addCase(setOnAppOpenTimer, (_state, {payload}) => ({onAppOpenTimer: payload})),
)

export const timerSlice = defineSlice({
  name: 'timer',
  reducer: timerReducer,
  stored: 'no',
  clearedBy: [resetOnAppOpenTimer, changeBrandproduct, settingsReset, reset, switchEnvironments],
})

export const selectOnAppOpenTimer = ({timer}: {timer: TimerState}) => timer.onAppOpenTimer
