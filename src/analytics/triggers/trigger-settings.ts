import {config} from '#/core/config/config'
import type {AppEventTriggerSettings, AppEventTriggerType} from '#/core/config/groups/analytics'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

function getDefaultAppEventTriggerManagerSettings(type: AppEventTriggerType): AppEventTriggerSettings | undefined {
  const trigger = config.appEventTriggerManager[type]
  return trigger && trigger.defaultConfiguration ? {...trigger.defaultConfiguration, ...trigger} : undefined
}

/**
 * Returns the settings of a trigger from the remote configuration or, if there are none, from the app's own configuration. The
 * two are never merged.
 */
export const getSettings = async (type: AppEventTriggerType) =>
  (await RemoteConfigService.getAppEventTriggerManagerSettings(type)) ?? getDefaultAppEventTriggerManagerSettings(type)
