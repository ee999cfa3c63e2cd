import {useFocusEffect, useNavigation} from '@react-navigation/native'
import {useCallback, useRef} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

import {finishOnboarding} from './finish'
import {getOnboardingItemNames} from './items'

export interface PageSteps {
  /** Runs before the next page is opened. If it fails, the user stays on this page. */
  onContinue?: () => Promise<unknown>
  onSkip?: () => Promise<unknown>
}

/** Returns the page's position in its flow and the handlers of its buttons. */
export function usePageFlow(screen: string, type: string, {onContinue, onSkip}: PageSteps) {
  const navigation = useNavigation()
  /** The button press whose task or navigation is still running. */
  const currentPress = useRef<{isNavigating: boolean}>(undefined)
  const names = getOnboardingItemNames(type)
  const position = names.indexOf(screen)

  useFocusEffect(
    useCallback(() => {
      reportEvent(EAnalyticsEvent.VIEWED_ONBOARDING_SCREEN, {screen, appTriggerScreen: position + 1})
    }, [screen, position]),
  )

  async function handlePress(
    event: EAnalyticsEvent,
    runPageTask: (() => Promise<unknown>) | undefined,
    navigateOn: () => unknown,
  ) {
    const thisPress = {isNavigating: !runPageTask}
    currentPress.current = thisPress
    reportEvent(event, {screen, appTriggerScreen: position + 1})
    try {
      await runPageTask?.()
      // The user has pressed "skip" while `runPageTask()` was running.
      if (currentPress.current !== thisPress) return
      thisPress.isNavigating = true
      await navigateOn()
    } catch {
      // `runPageTask()` has already displayed the error.
    } finally {
      if (currentPress.current === thisPress) currentPress.current = undefined
    }
  }

  const nextName = names[position + 1]
  return {
    position,
    total: names.length,
    isLast: position + 1 === names.length,
    handleContinue: () => {
      // Ignores a second press while the first one is still running. Otherwise two pages would open.
      if (currentPress.current) return
      const navigateOn = () => (nextName ? navigation.navigate(nextName as never) : finishOnboarding(type))
      void handlePress(EAnalyticsEvent.PRESSED_ONBOARDING_CONTINUE, onContinue, navigateOn)
    },
    /** Also works while `onContinue` is running, because it may be waiting for a browser prompt that the user never answers. */
    handleSkip: () => {
      if (currentPress.current?.isNavigating) return
      const isPageTaskRunning = !!currentPress.current
      const runPageTask = isPageTaskRunning ? undefined : onSkip
      void handlePress(EAnalyticsEvent.PRESSED_ONBOARDING_SKIP, runPageTask, () => finishOnboarding(type))
    },
  }
}
