import type {AppEventTriggerType} from '#/core/config/groups/analytics'

import {createStoredRecord} from './stored-record'

interface Followed {
  /** Timestamps (ms) of the event's occurrences. The keys identify the occurrences, so that none is counted twice. */
  occurrences: Record<string, number>
  /** True if the action that is configured for the event has already run. */
  isHandled: boolean
}

const DAY = 24 * 60 * 60 * 1000

/** This storage key is excluded from a full reset, so that no tutorial is displayed twice. */
const store = createStoredRecord<Partial<Record<AppEventTriggerType, Followed>>>('LoyaltyEvents', {})

const NEVER: Followed = {occurrences: {}, isHandled: false}

const update = (type: AppEventTriggerType, change: (followed: Followed) => Followed) =>
  store.update(all => ({...all, [type]: change(all[type] ?? NEVER)}))

/** Stores how often a type of event has occurred, and whether its action has run. */
export const AppEventTrigger = {
  addOccurrence: (type: AppEventTriggerType, id: string) =>
    update(type, followed => ({...followed, occurrences: {...followed.occurrences, [id]: Date.now()}})),

  registerWasHandled: (type: AppEventTriggerType) => update(type, followed => ({...followed, isHandled: true})),

  /**
   * Returns the number of occurrences, and deletes those that are older than the limit. Returns -1 if the action has run and must
   * not be repeated.
   */
  async getNbValidOccurrences(type: AppEventTriggerType, withinLastNbDaysThreshold?: number, allowRepeatedHandling = false) {
    const {occurrences, isHandled} = (await store.read())[type] ?? NEVER
    if (isHandled && !allowRepeatedHandling) return -1
    if (withinLastNbDaysThreshold === undefined) return Object.keys(occurrences).length
    const oldest = Date.now() - withinLastNbDaysThreshold * DAY
    const valid = Object.entries(occurrences).filter(([, time]) => time >= oldest)
    await update(type, followed => ({...followed, occurrences: Object.fromEntries(valid)}))
    return valid.length
  },

  resetAppEventTrigger: (type: AppEventTriggerType) => update(type, () => NEVER),
}
