import type {AnalyticsConfig} from '#/core/config/groups/analytics'
import {launchOnboardingFlow, showAppEventModal} from '#/core/config/title-services'

/** Waits until the screen that caused the event has ended its animation. */
const pause = () => new Promise(resolve => setTimeout(resolve, 500))

/** Returns a unique id for each event, so that no event is ignored as a duplicate. */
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
