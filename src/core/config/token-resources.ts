import {config} from '#/core/config/config'
import {EKioskPublicationType} from '#/core/config/kiosk-enums'

/** Settings of all places that show leaflets. */
export function getFolviaConfigsFromConfig() {
  const sliders = config.kiosk.sliders.filter(slider => slider.type === EKioskPublicationType.FOLVIA)
  const modules = config.modules.filter(module => module.type === 'folvia')
  return [...sliders, ...modules, config.reader.folviaLastPage].flatMap(place => place?.folviaConfig ?? [])
}

/** Resources for which the title's pages and leaflets need tokens. */
export function getTokenResourcesFromConfig() {
  const modules = config.modules.filter(({type}) => type === 'ewc' || type === 'ondevicewebapp')
  const resources = [...modules, ...getFolviaConfigsFromConfig()].flatMap(({authTokenResource}) => authTokenResource || [])
  return [...new Set(resources)]
}
