import {CommonActions, StackActions} from '@react-navigation/native'

import {followWaitingLink} from '#/app/links/after-onboarding'
import {navigatorRef} from '#/app/navigation/container-ref'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {getDefaultNavigator} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import {setTimeoutPromise} from '#/core/wait'

import {finishedOnboardingFlow} from './app-navigation-slice'
import {getOnboardingType, hasOnboarding} from './items'

const LONGEST_WRITE = 1000

const getFocusedRoute = () => {
  const {routes = [], index = 0} = navigatorRef.isReady() ? {...navigatorRef.getRootState()} : {}
  const route = routes[index]
  return route?.name === EAppRouteName.ONBOARDING_NAVIGATOR ? {...route, isAboveAnother: index > 0} : undefined
}

/** The flow lies above the screen that launched it. */
const isOnboardingNavigatorPushed = () => !!getFocusedRoute()?.isAboveAnother

/** Shows a flow above the current screen; false while there is nothing to show, or to show it above. */
export function launchOnboardingFlow(onboardingType: string) {
  if (!navigatorRef.isReady() || !hasOnboarding(onboardingType)) return false
  navigatorRef.dispatch(StackActions.push(EAppRouteName.ONBOARDING_NAVIGATOR, {onboardingType, currentIndex: 0}))
  return true
}

export async function finishOnboarding(type: string) {
  reportEvent(EAnalyticsEvent.FINISHED_ONBOARDING_FLOW)
  if (type === 'default') {
    await Store.dispatch(finishedOnboardingFlow())
    // Nobody wants to see it again, however soon the application is closed. A storage that takes long holds nobody up.
    await Promise.race([Store.flushPersistor(), setTimeoutPromise(LONGEST_WRITE)]).catch(() => undefined)
  }
  if (getOnboardingType(type)?.destination === 'currentRoute' && isOnboardingNavigatorPushed()) {
    return navigatorRef.dispatch({...StackActions.pop(), target: navigatorRef.getRootState()?.key})
  }
  openApplication()
}

/** The choice of a title has the navigators come anew, maybe with the application open already. */
function openApplication() {
  if (getFocusedRoute()) navigatorRef.dispatch(CommonActions.reset({index: 0, routes: [{name: getDefaultNavigator()}]}))
  followWaitingLink()
}

/** In another window the reader has answered what this one still asks. */
export function leaveFirstStart() {
  const onboarding = getFocusedRoute()
  if (onboarding && !onboarding.isAboveAnother) openApplication()
}

/** Back a page; from the first page of a launched flow nowhere, from the first start out of the application. */
export function handleOnboardingHardwareBack() {
  const onboarding = getFocusedRoute()
  if (!onboarding) return false
  if ((onboarding.state?.index ?? 0) > 0) {
    navigatorRef.dispatch({...StackActions.pop(), target: onboarding.state?.key})
    return true
  }
  return onboarding.isAboveAnother
}
