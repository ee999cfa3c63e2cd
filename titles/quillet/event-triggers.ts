import type {AnalyticsConfig} from '#/core/config/groups/analytics'
import {launchOnboardingFlow, showAppEventModal} from '#/core/config/title-services'

/** Waits until the animation of the screen that caused the event has ended. */
const pause = () => new Promise(resolve => setTimeout(resolve, 500))

/** A unique id for each event, so that none counts as a repetition. */
const getEventOccurrenceId = () => new Date().toISOString()

export const eventTriggers: Partial<AnalyticsConfig['appEventTriggerManager']> = {
  cardList1ContentView: {
    appEventTrigger: async () => {
      await pause()
      return showAppEventModal('CardList1ContentViewAppEventModal', {
        modalIdentifier: 'cardList1ContentViewAppEvent',
        trigger: 'appEventFlow',
      })
    },
    getEventOccurrenceId,
  },
  openedPublication: {
    appEventTrigger: async () => {
      await pause()
      return launchOnboardingFlow('replicaTutorial')
    },
    getEventOccurrenceId,
    defaultConfiguration: {amountThreshold: 1, handleProbability: 1},
  },
}
