import {config} from '#/core/config/config'
import type {AppEventTriggerSettings, AppEventTriggerType} from '#/core/config/groups/analytics'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

function getDefaultAppEventTriggerManagerSettings(type: AppEventTriggerType): AppEventTriggerSettings | undefined {
  const trigger = config.appEventTriggerManager[type]
  return trigger && trigger.defaultConfiguration ? {...trigger.defaultConfiguration, ...trigger} : undefined
}

/** Remote settings replace the title's settings completely. Returns undefined if there are none. */
export const getSettings = async (type: AppEventTriggerType) =>
  (await RemoteConfigService.getAppEventTriggerManagerSettings(type)) ?? getDefaultAppEventTriggerManagerSettings(type)
