import type {AppEventTriggerType} from '#/core/config/groups/analytics'

import {createStoredRecord} from './stored-record'

interface Followed {
  /** Timestamps in milliseconds, by occurrence id. */
  occurrences: Record<string, number>
  /** The action has already run. */
  isHandled: boolean
}

const DAY = 24 * 60 * 60 * 1000

/** This key is kept when the application is reset, so that no tutorial is shown twice. */
const store = createStoredRecord<Partial<Record<AppEventTriggerType, Followed>>>('LoyaltyEvents', {})

const NEVER: Followed = {occurrences: {}, isHandled: false}

const update = (type: AppEventTriggerType, change: (followed: Followed) => Followed) =>
  store.update(all => ({...all, [type]: change(all[type] ?? NEVER)}))

/** Counts occurrences, and stores whether their action has run. */
export const AppEventTrigger = {
  addOccurrence: (type: AppEventTriggerType, id: string) =>
    update(type, followed => ({...followed, occurrences: {...followed.occurrences, [id]: Date.now()}})),

  registerWasHandled: (type: AppEventTriggerType) => update(type, followed => ({...followed, isHandled: true})),

  /** Returns -1 if the action has run and must not be repeated. Deletes occurrences that are older than the limit. */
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
