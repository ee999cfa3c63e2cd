import isEqual from 'fast-deep-equal'

import type {WebContentModule} from '#/core/config/groups/web-content'
import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {
  setAvailableExternalWebContentEnvironments,
  setBatchAvailableExternalWebContentEnvironments,
  setSelectedExternalWebContentEnvironment,
} from '#/core/settings/developer-settings'
import {selectExternalWebContentEnvironment, type WithDevSettings} from '#/core/settings/developer-settings-selectors'
import {Store} from '#/core/store/store'

import {defaultRemoteConfig} from './default-remote-config'
import {removeInvalidEntries, logParseError, parseJson, readText} from './remote-values'

/** Returns the web content modules. If a selected environment no longer exists, the first one is selected. */
export async function getRemoteWebContentModules(): Promise<WebContentModule[]> {
  const key = 'externalWebContentModules'
  try {
    const receivedModules = parseJson<WebContentModule[]>(await readText(key), 'list') ?? defaultRemoteConfig[key]
    const modules = removeInvalidEntries(key, receivedModules, {key: 'text', environments: 'records'})
    await correctEnvironmentOutsideModules(modules[0])
    await correctModuleEnvironments(modules)
    return modules
  } catch (error) {
    logParseError(key, error)
    return defaultRemoteConfig[key]
  }
}

/**
 * Excludes keys that are objects. Each call parses new objects, so the selected one would never be found among them, and an open
 * tab would read the modules again and again.
 */
const getEnvironmentKeys = (module?: WebContentModule) =>
  module?.environments.map(({key}) => key).filter(key => typeof key !== 'object') ?? []

const getSelectedEnvironment = (moduleKey?: string) => {
  const state = Store.getState<WithDevSettings>()
  return state && selectExternalWebContentEnvironment(state)(moduleKey)
}

/** Returns the environments in the Redux state. `moduleKey` is the key of a tab of the app. */
const getAvailableEnvironments = (moduleKey?: string) => {
  const settings = Store.getState<WithDevSettings>()?.devSettings
  return (moduleKey ? settings?.externalWebContentModules[moduleKey] : settings)?.externalWebContentEnvironments
}

/**
 * Each module is a tab of the app. Web pages outside these tabs have the same environments as the first module. Updates these
 * environments in the state.
 */
async function correctEnvironmentOutsideModules(firstModule?: WebContentModule) {
  const environments = getEnvironmentKeys(firstModule)
  if (!isEqual(environments, getAvailableEnvironments())) {
    await Store.dispatch(setAvailableExternalWebContentEnvironments({externalWebContentEnvironments: environments}))
  }
  const isSelectionValid = environments.some(key => key === getSelectedEnvironment())
  if (isSelectionValid) return
  await Store.dispatch(setSelectedExternalWebContentEnvironment({externalWebContentEnvironment: environments[0] ?? ''}))
}

/** Updates the environments of each module. If the selected environment no longer exists, the first one is selected. */
async function correctModuleEnvironments(modules: WebContentModule[]) {
  // If a module is listed twice, the tabs use its first entry. Correcting the selection for both would change it at each call.
  const uniqueModules = modules.filter((module, index) => modules.findIndex(({key}) => key === module.key) === index)
  const supportedModules = uniqueModules.filter(({key}) => Object.values(EExternalWebContentModule).includes(key))
  const environmentsByModule = supportedModules.map(module => ({
    moduleKey: module.key,
    externalWebContentEnvironments: getEnvironmentKeys(module),
  }))
  for (const {moduleKey, externalWebContentEnvironments: environments} of environmentsByModule) {
    const isSelectionValid = environments.some(key => key === getSelectedEnvironment(moduleKey))
    if (isSelectionValid) continue
    const externalWebContentEnvironment = environments[0] ?? ''
    await Store.dispatch(setSelectedExternalWebContentEnvironment({externalWebContentEnvironment, moduleKey}))
  }
  const isChanged = environmentsByModule.some(
    ({moduleKey, externalWebContentEnvironments: names}) => !isEqual(names, getAvailableEnvironments(moduleKey)),
  )
  if (isChanged) await Store.dispatch(setBatchAvailableExternalWebContentEnvironments(environmentsByModule))
}
