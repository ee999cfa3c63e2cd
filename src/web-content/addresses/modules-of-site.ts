import {config} from '#/core/config/config'
import {isEWCModule} from '#/core/navigation/modules'
import {originOf} from '#/core/navigation/origin-of'
import {selectExternalWebContentEnvironment, type WithDevSettings} from '#/core/settings/developer-settings-selectors'
import {Store} from '#/core/store/store'

import {ExternalWebContentUrlService} from './url-service'

/**
 * Returns the modules (tabs with a website) whose home page has the same origin as this URL. Their pages share the same local
 * storage.
 */
export async function findModulesOfSite(address: string) {
  const environmentOf = selectExternalWebContentEnvironment(Store.getState<WithDevSettings>()!)
  const keys = config.modules.filter(isEWCModule).flatMap(({externalWebContentKey: key}) => key ?? [])
  const homes = await Promise.all(keys.map(key => ExternalWebContentUrlService.getHomeUrl(environmentOf(key), key)))
  return keys.filter((_, place) => originOf(homes[place]!) === originOf(address))
}
