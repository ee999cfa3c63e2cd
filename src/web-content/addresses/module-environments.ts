import {config} from '#/core/config/config'
import type {WebContentEnvironment, WebContentModule} from '#/core/config/groups/web-content'
import {EExternalWebContentEnvironments, EExternalWebContentModule} from '#/core/config/web-content-modules'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

/** Only developers can select an environment. All other users get production. */
const getAllowedEnvironmentKey = (environmentKey: string, isDeveloper: boolean): string =>
  isDeveloper ? environmentKey : EExternalWebContentEnvironments.PRODUCTION

const findModule = (modules: WebContentModule[], moduleKey: string = EExternalWebContentModule.DEFAULT) =>
  modules.find(({key}) => key === moduleKey)

/**
 * Returns the start URL of a module (a tab with a website) in the selected environment. If the module doesn't have this
 * environment, its first environment is used. If the module is unknown, the first environment in the app's own configuration is
 * used.
 */
export async function getSelectedEnvironmentUrl(environmentKey: string, isDeveloper: boolean, moduleKey?: string) {
  const modules = await RemoteConfigService.getRemoteWebContentModules()
  if (!config.externalWebContent.isAvailable) {
    throw new Error('Bad config: config.externalWebContent.isAvailable needs to be set to true')
  }
  const moduleEnvironments = findModule(modules, moduleKey)?.environments
  const selectedKey = getAllowedEnvironmentKey(environmentKey, isDeveloper)
  const selectedEnvironment = moduleEnvironments?.find(({key}) => key === selectedKey)
  const defaultEnvironments = config.externalWebContent.defaultEnv[0]?.environments
  const [firstEnvironment] = moduleEnvironments ?? defaultEnvironments ?? []
  const {homeUrl} = selectedEnvironment ?? firstEnvironment ?? {}
  if (homeUrl === undefined) throw new Error(`No address is configured for the web content module "${moduleKey}"`)
  return homeUrl
}

/**
 * Returns the selected environment of a module (a tab with a website), or undefined if the module doesn't have this environment.
 */
export async function findEnvironment(
  environmentKey: string,
  isDeveloper: boolean,
  moduleKey?: string,
): Promise<WebContentEnvironment | 'moduleNotConfigured' | undefined> {
  const module = findModule(await RemoteConfigService.getRemoteWebContentModules(), moduleKey)
  if (!module) return 'moduleNotConfigured'
  const selectedKey = getAllowedEnvironmentKey(environmentKey, isDeveloper)
  return module.environments?.find(({key}) => key === selectedKey)
}
