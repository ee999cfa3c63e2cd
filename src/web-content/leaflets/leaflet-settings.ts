import {config} from '#/core/config/config'
import type {FolviaConfig} from '#/core/config/groups/kiosk'
import type {ReaderConfig} from '#/core/config/groups/reader'
import {isFolviaSlider} from '#/core/config/kiosk-enums'

/** The widget needs an address for both systems, or it isn't shown at all. */
export const isFolviaConfigured = (folviaConfig?: FolviaConfig): folviaConfig is FolviaConfig =>
  !!folviaConfig?.androidUrl && !!folviaConfig.iosUrl

/** The configuration of the kiosk, also used by modules without their own. */
export const getFolviaConfig = () => config.kiosk.sliders.find(isFolviaSlider)?.folviaConfig

/** The leaflets to show after the last page of an edition, if configured for its title. */
export function getFolviaLastPageConfig(lastPage: ReaderConfig['reader']['folviaLastPage'], titlePosition?: number) {
  const {folviaConfig, publicationTitlePositions} = lastPage ?? {}
  if (!isFolviaConfigured(folviaConfig)) return undefined
  if (!publicationTitlePositions) return folviaConfig
  return titlePosition !== undefined && publicationTitlePositions.includes(titlePosition) ? folviaConfig : undefined
}
