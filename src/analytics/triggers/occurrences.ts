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

const read = (type: AppEventTriggerType): Followed => store.read()[type] ?? {occurrences: {}, isHandled: false}
const write = (type: AppEventTriggerType, followed: Followed) => store.write({...store.read(), [type]: followed})

/** How often something happened, and whether it was answered. Fails until the stored record has been read. */
export const AppEventTrigger = {
  hydration: store.hydration,

  async addOccurrence(type: AppEventTriggerType, id: string) {
    const {occurrences, isHandled} = read(type)
    await write(type, {isHandled, occurrences: {...occurrences, [id]: Date.now()}})
  },

  registerWasHandled: async (type: AppEventTriggerType) => write(type, {...read(type), isHandled: true}),

  /** -1 where the action has run and mustn't run again. Those older than the limit are forgotten. */
  async getNbValidOccurrences(type: AppEventTriggerType, withinLastNbDaysThreshold?: number, allowRepeatedHandling = false) {
    const {occurrences, isHandled} = read(type)
    if (isHandled && !allowRepeatedHandling) return -1
    if (withinLastNbDaysThreshold === undefined) return Object.keys(occurrences).length
    const oldest = Date.now() - withinLastNbDaysThreshold * DAY
    const valid = Object.entries(occurrences).filter(([, time]) => time >= oldest)
    await write(type, {isHandled, occurrences: Object.fromEntries(valid)})
    return valid.length
  },

  resetAppEventTrigger: async (type: AppEventTriggerType) => write(type, {occurrences: {}, isHandled: false}),
}
