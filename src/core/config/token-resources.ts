import {config} from '#/core/config/config'
import {EKioskPublicationType} from '#/core/config/kiosk-enums'

/** Settings of all leaflet widgets: in kiosk sliders, in modules and after the last page of an edition. */
export function getFolviaConfigsFromConfig() {
  const sliders = config.kiosk.sliders.filter(slider => slider.type === EKioskPublicationType.FOLVIA)
  const modules = config.modules.filter(module => module.type === 'folvia')
  return [...sliders, ...modules, config.reader.folviaLastPage].flatMap(place => place?.folviaConfig ?? [])
}

/** Backend resources for which the app fetches access tokens, because modules or leaflets need them. */
export function getTokenResourcesFromConfig() {
  const modules = config.modules.filter(({type}) => type === 'ewc' || type === 'ondevicewebapp')
  const resources = [...modules, ...getFolviaConfigsFromConfig()].flatMap(({authTokenResource}) => authTokenResource || [])
  return [...new Set(resources)]
}
