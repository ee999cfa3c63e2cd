import type {AnalyticsData} from '#/analytics/event-state'
import type {AppEventTriggerSettings, AppEventTriggerType} from '#/core/config/groups/analytics'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {stringifyError} from '#/core/failures/stringify-error'
import {Store} from '#/core/store/store'

import {DelayedActionManager} from './delayed-actions'
import {AppEventTrigger} from './occurrences'
import {getSettings} from './trigger-settings'
import {APP_EVENT_TRIGGER_TYPES, getAppEventTriggerTypeForAnalyticsEvent, isAppEventTriggerEnabled} from './trigger-types'

/**
 * Runs the action that is configured for a type of event if the event has occurred often enough. Returns whether the action had
 * an effect.
 */
async function triggerAppEventIfEligible(type: AppEventTriggerType, settings: AppEventTriggerSettings) {
  const {amountThreshold, handleProbability, withinLastNbDaysThreshold, allowRepeatedHandling} = settings
  const count = await AppEventTrigger.getNbValidOccurrences(type, withinLastNbDaysThreshold, allowRepeatedHandling)
  // `count` is negative if the action has already run and must not be repeated.
  if (count <= 0) return false
  // The action never runs unless both values are configured.
  if (amountThreshold === undefined || handleProbability === undefined) return false
  if (count < amountThreshold || Math.random() > handleProbability) return false
  const {appEventTrigger: runAction} = settings
  try {
    const hadEffect = await runAction(Store.getState())
    if (hadEffect) await AppEventTrigger.registerWasHandled(type)
    return hadEffect
  } catch (error) {
    throw new Error(`Could not carry out app event trigger for ${type}: ${stringifyError(error)}`)
  }
}

async function handleEvent(type: AppEventTriggerType, parameters: AnalyticsData) {
  const settings = await getSettings(type)
  if (!settings) return undefined
  // An event without an id isn't counted. The action can still run, if earlier events have occurred often enough.
  const occurrenceId = settings.getEventOccurrenceId(parameters)
  if (occurrenceId) await AppEventTrigger.addOccurrence(type, occurrenceId)
  if (!(await triggerAppEventIfEligible(type, settings))) return undefined
  // The action has just run. Some actions run again at every app start, until they have an effect there or expire.
  const {isDelayedAction: isRepeatedAtAppStart} = settings
  if (isRepeatedAtAppStart) await DelayedActionManager.registerDelayedAction(type, settings.daysUntilExpiration)
  return type
}

const lastHandlings = new Map<AppEventTriggerType, Promise<unknown>>()

/**
 * Handles events of the same type one after the other. An action only counts as handled when it has ended, so parallel events
 * would run it twice.
 */
function runInTurn<Result>(type: AppEventTriggerType, task: () => Promise<Result>) {
  const handling = (lastHandlings.get(type) ?? Promise.resolve()).then(task)
  lastHandlings.set(
    type,
    handling.catch(() => undefined),
  )
  return handling
}

/** Runs configured actions after certain user behaviour, such as a tutorial after the first edition was opened. */
export const AppEventTriggerManager = {
  /** Returns the type of the trigger if its action had an effect. */
  async handleAnalyticsEvent(event: EAnalyticsEvent, parameters: AnalyticsData = {}) {
    const type = getAppEventTriggerTypeForAnalyticsEvent(event, parameters)
    if (type && isAppEventTriggerEnabled(type)) return runInTurn(type, () => handleEvent(type, parameters))
    if (event === EAnalyticsEvent.START_APP) await DelayedActionManager.triggerRequiredActions()
    return undefined
  },

  /** Resets the counts of all triggers. Actions that are waiting to be repeated are kept. */
  async resetAll() {
    for (const type of APP_EVENT_TRIGGER_TYPES) await AppEventTrigger.resetAppEventTrigger(type)
  },
}
