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
  /** The button press that is being handled. */
  const running = useRef<{isGoingOn: boolean}>(undefined)
  const names = getOnboardingItemNames(type)
  const position = names.indexOf(screen)

  useFocusEffect(
    useCallback(() => {
      reportEvent(EAnalyticsEvent.VIEWED_ONBOARDING_SCREEN, {screen, appTriggerScreen: position + 1})
    }, [screen, position]),
  )

  async function press(event: EAnalyticsEvent, step: (() => Promise<unknown>) | undefined, goOn: () => unknown) {
    const own = (running.current = {isGoingOn: !step})
    reportEvent(event, {screen, appTriggerScreen: position + 1})
    try {
      await step?.()
      // The user has pressed "skip" while `step()` was running.
      if (running.current !== own) return
      own.isGoingOn = true
      await goOn()
    } catch {
      // `step()` has already displayed the error.
    } finally {
      if (running.current === own) running.current = undefined
    }
  }

  const next = names[position + 1]
  return {
    position,
    total: names.length,
    isLast: position + 1 === names.length,
    goOn: () => {
      // Ignores a second press while the first one is handled. Otherwise two pages would open.
      if (running.current) return
      void press(EAnalyticsEvent.PRESSED_ONBOARDING_CONTINUE, onContinue, () =>
        next ? navigation.navigate(next as never) : finishOnboarding(type),
      )
    },
    /** Also works while `onContinue` is running, because it may be waiting for a browser prompt that the user never answers. */
    skip: () => {
      if (running.current?.isGoingOn) return
      void press(EAnalyticsEvent.PRESSED_ONBOARDING_SKIP, running.current ? undefined : onSkip, () => finishOnboarding(type))
    },
  }
}
