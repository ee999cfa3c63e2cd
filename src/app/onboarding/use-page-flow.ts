import {useFocusEffect, useNavigation} from '@react-navigation/native'
import {useCallback, useRef} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

import {finishOnboarding} from './finish'
import {getOnboardingItemNames} from './items'

export interface PageSteps {
  /** What the page does before the flow goes on; when it fails the reader stays. */
  onContinue?: () => Promise<unknown>
  onSkip?: () => Promise<unknown>
}

/** Where a page stands in its flow, and where its buttons lead. */
export function usePageFlow(screen: string, type: string, {onContinue, onSkip}: PageSteps) {
  const navigation = useNavigation()
  /** What a press has begun. */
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
      // The reader went on without waiting for it.
      if (running.current !== own) return
      own.isGoingOn = true
      await goOn()
    } catch {
      // The services that the step called have told the reader.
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
      // A second press while the page's step runs would go on twice.
      if (running.current) return
      void press(EAnalyticsEvent.PRESSED_ONBOARDING_CONTINUE, onContinue, () =>
        next ? navigation.navigate(next as never) : finishOnboarding(type),
      )
    },
    /** Leaves also while a step runs: it may wait for a question of the browser that nobody answers. */
    skip: () => {
      if (running.current?.isGoingOn) return
      void press(EAnalyticsEvent.PRESSED_ONBOARDING_SKIP, running.current ? undefined : onSkip, () => finishOnboarding(type))
    },
  }
}
