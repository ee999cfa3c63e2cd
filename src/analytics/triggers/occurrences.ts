import type {AppEventTriggerType} from '#/core/config/groups/analytics'

import {createStoredRecord} from './stored-record'

interface EventRecord {
  /** Timestamps (ms) of the event's occurrences. The keys identify the occurrences, so that none is counted twice. */
  occurrences: Record<string, number>
  /** True if the action that is configured for the event has already run. */
  isHandled: boolean
}

const DAY_MILLIS = 24 * 60 * 60 * 1000

/** This storage key is excluded from a full reset, so that no tutorial is displayed twice. */
const store = createStoredRecord<Partial<Record<AppEventTriggerType, EventRecord>>>('LoyaltyEvents', {})

const NO_OCCURRENCES: EventRecord = {occurrences: {}, isHandled: false}

const updateRecord = (type: AppEventTriggerType, change: (record: EventRecord) => EventRecord) =>
  store.update(records => ({...records, [type]: change(records[type] ?? NO_OCCURRENCES)}))

/** Stores how often a type of event has occurred, and whether its action has run. */
export const AppEventTrigger = {
  addOccurrence: (type: AppEventTriggerType, id: string) =>
    updateRecord(type, record => ({...record, occurrences: {...record.occurrences, [id]: Date.now()}})),

  registerWasHandled: (type: AppEventTriggerType) => updateRecord(type, record => ({...record, isHandled: true})),

  /**
   * Returns the number of occurrences, and deletes those that are older than the limit. Returns -1 if the action has run and must
   * not be repeated.
   */
  async getNbValidOccurrences(type: AppEventTriggerType, withinLastNbDaysThreshold?: number, allowRepeatedHandling = false) {
    const {occurrences, isHandled} = (await store.read())[type] ?? NO_OCCURRENCES
    if (isHandled && !allowRepeatedHandling) return -1
    if (withinLastNbDaysThreshold === undefined) return Object.keys(occurrences).length
    const earliestTime = Date.now() - withinLastNbDaysThreshold * DAY_MILLIS
    const recentOccurrences = Object.entries(occurrences).filter(([, time]) => time >= earliestTime)
    await updateRecord(type, record => ({...record, occurrences: Object.fromEntries(recentOccurrences)}))
    return recentOccurrences.length
  },

  resetAppEventTrigger: (type: AppEventTriggerType) => updateRecord(type, () => NO_OCCURRENCES),
}
