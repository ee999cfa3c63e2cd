import {CommonActions, StackActions} from '@react-navigation/native'

import {followPendingLink} from '#/app/links/after-onboarding'
import {navigatorRef} from '#/app/navigation/container-ref'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {getDefaultNavigator} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import {setTimeoutPromise} from '#/core/wait'

import {finishedOnboardingFlow} from './app-navigation-slice'
import {getOnboardingType, hasOnboarding} from './items'

const WRITE_TIMEOUT_MILLIS = 1000

function getOpenOnboardingRoute() {
  const rootState = navigatorRef.isReady() ? navigatorRef.getRootState() : undefined
  const route = rootState?.routes[rootState.index]
  if (route?.name !== EAppRouteName.ONBOARDING_NAVIGATOR) return undefined
  return {...route, isAboveOtherScreen: rootState!.index > 0}
}

/** Whether the onboarding was opened above another screen, for example as a tutorial. */
const isOnboardingNavigatorPushed = () => !!getOpenOnboardingRoute()?.isAboveOtherScreen

/** Opens an onboarding flow above the current screen. Returns false if the flow has no pages or the navigator isn't ready. */
export function launchOnboardingFlow(onboardingType: string) {
  if (!navigatorRef.isReady() || !hasOnboarding(onboardingType)) return false
  navigatorRef.dispatch(StackActions.push(EAppRouteName.ONBOARDING_NAVIGATOR, {onboardingType, currentIndex: 0}))
  return true
}

/** Called when the user has completed or skipped an onboarding flow. Type `default` is the first-launch onboarding. */
export async function finishOnboarding(type: string) {
  reportEvent(EAnalyticsEvent.FINISHED_ONBOARDING_FLOW)
  if (type === 'default') {
    await Store.dispatch(finishedOnboardingFlow())
    // Persists the state now, so that the onboarding isn't displayed again if the app is closed. The timeout keeps slow storage
    // from blocking the user.
    await Promise.race([Store.flushPersistor(), setTimeoutPromise(WRITE_TIMEOUT_MILLIS)]).catch(() => undefined)
  }
  const returnsToPreviousScreen = getOnboardingType(type)?.destination === 'currentRoute' && isOnboardingNavigatorPushed()
  if (returnsToPreviousScreen) {
    return navigatorRef.dispatch({...StackActions.pop(), target: navigatorRef.getRootState()?.key})
  }
  openFirstScreen()
}

/**
 * Opens the first screen of the app. If the user has just selected a newspaper, that screen is already open, because the
 * selection remounts the navigators without the onboarding.
 */
function openFirstScreen() {
  if (getOpenOnboardingRoute()) navigatorRef.dispatch(CommonActions.reset({index: 0, routes: [{name: getDefaultNavigator()}]}))
  followPendingLink()
}

/** Closes the first-launch onboarding in this browser window after the user has completed it in another one. */
export function closeFirstLaunchOnboarding() {
  const onboarding = getOpenOnboardingRoute()
  if (onboarding && !onboarding.isAboveOtherScreen) openFirstScreen()
}

/**
 * Returns to the previous onboarding page. On the first page, the press is ignored if there is another screen below the
 * onboarding. Otherwise, as at the first launch, this returns false, so that the back button closes the app.
 */
export function handleOnboardingHardwareBack() {
  const onboarding = getOpenOnboardingRoute()
  if (!onboarding) return false
  const hasPreviousPage = (onboarding.state?.index ?? 0) > 0
  if (hasPreviousPage) {
    navigatorRef.dispatch({...StackActions.pop(), target: onboarding.state?.key})
    return true
  }
  return onboarding.isAboveOtherScreen
}
