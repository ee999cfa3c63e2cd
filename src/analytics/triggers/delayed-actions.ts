import type {AppEventTriggerType} from '#/core/config/groups/analytics'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {Store} from '#/core/store/store'

import {createStoredRecord} from './stored-record'
import {isAppEventTriggerEnabled} from './trigger-types'

interface Lifetime {
  startTime: number
  endTime: number
}

type Actions = Partial<Record<AppEventTriggerType, Lifetime>>

const store = createStoredRecord<{delayedActions: Actions}>('DelayedActions', {delayedActions: {}})

async function readActions() {
  await store.hydration
  return store.read().delayedActions
}

/** The same time of the clock, that many days later. */
function getEnd(start: Date, days: number) {
  const end = new Date(start)
  end.setDate(end.getDate() + days)
  return end.getTime()
}

async function setDelayedActionAsHandled(type: AppEventTriggerType) {
  const {[type]: _, ...others} = await readActions()
  await store.write({delayedActions: others})
}

async function runAction(type: AppEventTriggerType) {
  const settings = await RemoteConfigService.getAppEventTriggerManagerSettings(type)
  if (await settings?.appEventTrigger(Store.getState())) await setDelayedActionAsHandled(type)
}

/** Actions that are offered again at every start, until they act or their time is over. */
export const DelayedActionManager = {
  async registerDelayedAction(type: AppEventTriggerType, days = 0) {
    if (!days || !isAppEventTriggerEnabled(type)) return false
    const start = new Date()
    const action = {startTime: start.getTime(), endTime: getEnd(start, days)}
    await store.write({delayedActions: {...(await readActions()), [type]: action}})
    return true
  },

  /** One after the other; one that fails leaves the rest to the next start. */
  async triggerRequiredActions() {
    for (const [type, {endTime}] of Object.entries(await readActions()) as [AppEventTriggerType, Lifetime][]) {
      if (!isAppEventTriggerEnabled(type)) continue
      await (Date.now() < endTime ? runAction(type) : setDelayedActionAsHandled(type))
    }
  },
}
