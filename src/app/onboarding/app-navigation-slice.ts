import {createAction, createReducer} from '@reduxjs/toolkit'

import {config} from '#/core/config/config'
import {reset} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

export interface AppNavigationState {
  /** Whether the first-launch onboarding was finished or skipped. */
  onboardingFlowFinished: boolean
  appLaunchScreen?: unknown
}

export const finishedOnboardingFlow = createAction('FINISHED_ONBOARDING_FLOW')
const setAppLaunchScreen = createAction<unknown>('SET_APP_LAUNCH_SCREEN')

const defaultAppNavigationState: AppNavigationState = {
  onboardingFlowFinished: config.onboarding.types.default.items.length === 0,
}

const appNavigationReducer = createReducer(defaultAppNavigationState, builder =>
  builder
    .addCase(finishedOnboardingFlow, state => ({...state, onboardingFlowFinished: true}))
    .addCase(setAppLaunchScreen, (state, {payload}) => ({...state, appLaunchScreen: payload})),
)

export const appNavigationSlice = defineSlice({
  name: 'appNavigation',
  reducer: appNavigationReducer,
  // A new phone can't read encrypted slices from a backup, such as the one with the user's region. The onboarding asks for the
  // region, so it must be displayed again there. Otherwise, the kiosk would be empty.
  stored: 'encrypted',
  clearedBy: [reset],
})

export const didFinishOnboardingFlow = ({appNavigation}: {appNavigation: AppNavigationState}) =>
  appNavigation.onboardingFlowFinished
