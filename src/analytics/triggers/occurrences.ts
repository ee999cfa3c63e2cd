import type {AppEventTriggerType} from '#/core/config/groups/analytics'

import {createStoredRecord} from './stored-record'

interface Followed {
  /** Times in milliseconds, by the ids of the occurrences. */
  occurrences: Record<string, number>
  /** The action has run. */
  isHandled: boolean
}

const DAY = 24 * 60 * 60 * 1000

/** A full reset of the application leaves it: nobody is taught the same thing twice. */
const store = createStoredRecord<Partial<Record<AppEventTriggerType, Followed>>>('LoyaltyEvents', {})

const NEVER: Followed = {occurrences: {}, isHandled: false}

const update = (type: AppEventTriggerType, change: (followed: Followed) => Followed) =>
  store.update(all => ({...all, [type]: change(all[type] ?? NEVER)}))

/** How often something happened, and whether it was answered. */
export const AppEventTrigger = {
  addOccurrence: (type: AppEventTriggerType, id: string) =>
    update(type, followed => ({...followed, occurrences: {...followed.occurrences, [id]: Date.now()}})),

  registerWasHandled: (type: AppEventTriggerType) => update(type, followed => ({...followed, isHandled: true})),

  /** -1 where the action has run and mustn't run again. Those older than the limit are forgotten. */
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
