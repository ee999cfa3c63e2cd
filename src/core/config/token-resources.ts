import {config} from '#/core/config/config'
import {EKioskPublicationType} from '#/core/config/kiosk-enums'

/**
 * Settings of all widgets with advertising leaflets: in kiosk carousels, in modules (the app's tabs) and after the last page of
 * an edition.
 */
export function getFolviaConfigsFromConfig() {
  const sliders = config.kiosk.sliders.filter(slider => slider.type === EKioskPublicationType.FOLVIA)
  const modules = config.modules.filter(module => module.type === 'folvia')
  return [...sliders, ...modules, config.reader.folviaLastPage].flatMap(widget => widget?.folviaConfig ?? [])
}

/** Backend resources for which modules (the app's tabs) or advertising leaflets need access tokens. */
export function getTokenResourcesFromConfig() {
  const modules = config.modules.filter(({type}) => type === 'ewc' || type === 'ondevicewebapp')
  const resources = [...modules, ...getFolviaConfigsFromConfig()].flatMap(({authTokenResource}) => authTokenResource || [])
  return [...new Set(resources)]
}
