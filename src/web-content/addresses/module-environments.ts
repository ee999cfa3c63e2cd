import {config} from '#/core/config/config'
import type {WebContentEnvironment, WebContentModule} from '#/core/config/groups/web-content'
import {EExternalWebContentEnvironments, EExternalWebContentModule} from '#/core/config/web-content-modules'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

/** Only developers can choose an environment. */
const wantedKey = (environmentKey: string, isDeveloper: boolean): string =>
  isDeveloper ? environmentKey : EExternalWebContentEnvironments.PRODUCTION

const findModule = (modules: WebContentModule[], moduleKey: string = EExternalWebContentModule.DEFAULT) =>
  modules.find(({key}) => key === moduleKey)

/** The start address of a module in the chosen environment, or in its first environment if that one is missing. */
export async function getSelectedEnvironmentUrl(environmentKey: string, isDeveloper: boolean, moduleKey?: string) {
  const modules = await RemoteConfigService.getRemoteWebContentModules()
  if (!config.externalWebContent.isAvailable) {
    throw new Error('Bad config: config.externalWebContent.isAvailable needs to be set to true')
  }
  const environments = findModule(modules, moduleKey)?.environments ?? config.externalWebContent.defaultEnv[0]?.environments
  const wanted = findModule(modules, moduleKey)?.environments?.find(({key}) => key === wantedKey(environmentKey, isDeveloper))
  const {homeUrl} = wanted ?? environments?.[0] ?? {}
  if (homeUrl === undefined) throw new Error(`No address is configured for the web content module "${moduleKey}"`)
  return homeUrl
}

/** The chosen environment of a module: "unknown" if the module isn't listed, undefined if it has no such environment. */
export async function findEnvironment(
  environmentKey: string,
  isDeveloper: boolean,
  moduleKey?: string,
): Promise<WebContentEnvironment | 'unknown' | undefined> {
  const module = findModule(await RemoteConfigService.getRemoteWebContentModules(), moduleKey)
  return module ? module.environments?.find(({key}) => key === wantedKey(environmentKey, isDeveloper)) : 'unknown'
}
