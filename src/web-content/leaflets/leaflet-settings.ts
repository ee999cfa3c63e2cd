import {config} from '#/core/config/config'
import type {FolviaConfig} from '#/core/config/groups/kiosk'
import type {ReaderConfig} from '#/core/config/groups/reader'
import {isFolviaSlider} from '#/core/config/kiosk-words'

/** The widget has an address on each system, or it isn't shown on any. */
export const isFolviaConfigured = (folviaConfig?: FolviaConfig): folviaConfig is FolviaConfig =>
  !!folviaConfig?.androidUrl && !!folviaConfig.iosUrl

/** The kiosk's, which also stands for a module without one. */
export const getFolviaConfig = () => config.kiosk.sliders.find(isFolviaSlider)?.folviaConfig

/** What stands behind the last page of an edition of this title, if anything. */
export function getFolviaLastPageConfig(lastPage: ReaderConfig['reader']['folviaLastPage'], titlePosition?: number) {
  const {folviaConfig, publicationTitlePositions} = lastPage ?? {}
  if (!isFolviaConfigured(folviaConfig)) return undefined
  if (!publicationTitlePositions) return folviaConfig
  return titlePosition !== undefined && publicationTitlePositions.includes(titlePosition) ? folviaConfig : undefined
}
