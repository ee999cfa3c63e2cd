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

const updateActions = (change: (actions: Actions) => Actions) =>
  store.update(({delayedActions}) => ({delayedActions: change(delayedActions)}))

/** Returns the time that is `days` days later, at the same local time of day. */
function addDays(start: Date, days: number) {
  const end = new Date(start)
  end.setDate(end.getDate() + days)
  return end.getTime()
}

const setDelayedActionAsHandled = (type: AppEventTriggerType) => updateActions(({[type]: _, ...otherActions}) => otherActions)

async function runAction(type: AppEventTriggerType) {
  const settings = await RemoteConfigService.getAppEventTriggerManagerSettings(type)
  if (await settings?.appEventTrigger(Store.getState())) await setDelayedActionAsHandled(type)
}

/** Repeats actions at every app start until they have an effect or expire. */
export const DelayedActionManager = {
  async registerDelayedAction(type: AppEventTriggerType, days = 0) {
    if (!days || !isAppEventTriggerEnabled(type)) return false
    const start = new Date()
    const action = {startTime: start.getTime(), endTime: addDays(start, days)}
    await updateActions(actions => ({...actions, [type]: action}))
    return true
  },

  /** Runs all delayed actions one after the other. If one of them fails, the remaining actions run at the next app start. */
  async triggerRequiredActions() {
    const {delayedActions} = await store.read()
    for (const [type, {endTime}] of Object.entries(delayedActions) as [AppEventTriggerType, Lifetime][]) {
      if (!isAppEventTriggerEnabled(type)) continue
      await (Date.now() < endTime ? runAction(type) : setDelayedActionAsHandled(type))
    }
  },
}
