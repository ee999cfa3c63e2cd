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
import {removeInvalidEntries, logParseError, parse, readText} from './remote-values'

/** Returns the web content modules. If a selected environment no longer exists, the first one is selected. */
export async function getRemoteWebContentModules(): Promise<WebContentModule[]> {
  const key = 'externalWebContentModules'
  try {
    const listed = parse<WebContentModule[]>(await readText(key), 'list') ?? defaultRemoteConfig[key]
    const modules = removeInvalidEntries(key, listed, {key: 'text', environments: 'records'})
    await correctCommonEnvironment(modules[0])
    await correctModuleEnvironments(modules)
    return modules
  } catch (error) {
    logParseError(key, error)
    return defaultRemoteConfig[key]
  }
}

const keysOf = (module?: WebContentModule) => module?.environments.map(({key}) => key) ?? []

const selectedEnvironment = (moduleKey?: string) => {
  const state = Store.getState<WithDevSettings>()
  return state && selectExternalWebContentEnvironment(state)(moduleKey)
}

/**
 * Returns the environments in the Redux state. New environments are only dispatched if they differ from these, because this code
 * runs each time a module (a tab of the app) opens.
 */
const availableEnvironments = (moduleKey?: string) => {
  const settings = Store.getState<WithDevSettings>()?.devSettings
  return (moduleKey ? settings?.externalWebContentModules[moduleKey] : settings)?.externalWebContentEnvironments
}

/**
 * Web pages outside modules (the app's tabs) have the same environments as the first module. Updates these environments in the
 * state.
 */
async function correctCommonEnvironment(first?: WebContentModule) {
  const environments = keysOf(first)
  if (!isEqual(environments, availableEnvironments())) {
    await Store.dispatch(setAvailableExternalWebContentEnvironments({externalWebContentEnvironments: environments}))
  }
  if (environments.some(key => key === selectedEnvironment())) return
  await Store.dispatch(setSelectedExternalWebContentEnvironment({externalWebContentEnvironment: environments[0] ?? ''}))
}

async function correctModuleEnvironments(modules: WebContentModule[]) {
  const known = modules.filter(({key}) => Object.values(EExternalWebContentModule).includes(key))
  const available = known.map(module => ({moduleKey: module.key, externalWebContentEnvironments: keysOf(module)}))
  for (const {moduleKey, externalWebContentEnvironments: environments} of available) {
    if (environments.some(key => key === selectedEnvironment(moduleKey))) continue
    const externalWebContentEnvironment = environments[0] ?? ''
    await Store.dispatch(setSelectedExternalWebContentEnvironment({externalWebContentEnvironment, moduleKey}))
  }
  const isChanged = available.some(
    ({moduleKey, externalWebContentEnvironments: names}) => !isEqual(names, availableEnvironments(moduleKey)),
  )
  if (isChanged) await Store.dispatch(setBatchAvailableExternalWebContentEnvironments(available))
}
