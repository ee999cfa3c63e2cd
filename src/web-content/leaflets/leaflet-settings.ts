import {config} from '#/core/config/config'
import type {FolviaConfig} from '#/core/config/groups/kiosk'
import type {ReaderConfig} from '#/core/config/groups/reader'
import {isFolviaSlider} from '#/core/config/kiosk-enums'

/** Leaflets are displayed only if there is a URL for Android and one for iOS. */
export const isFolviaConfigured = (folviaConfig?: FolviaConfig): folviaConfig is FolviaConfig =>
  !!folviaConfig?.androidUrl && !!folviaConfig.iosUrl

/**
 * The configuration of the leaflets in the kiosk. The tab with leaflets uses the same configuration, unless the tab has its own.
 */
export const getFolviaConfig = () => config.kiosk.sliders.find(isFolviaSlider)?.folviaConfig

/**
 * Returns the configuration of the leaflets that follow an edition's last page, or undefined if the edition has none. Some
 * newspapers display leaflets only after certain publications, which are identified by their `publicationTitlePosition`.
 */
export function getFolviaLastPageConfig(lastPageConfig: ReaderConfig['reader']['folviaLastPage'], titlePosition?: number) {
  const {folviaConfig, publicationTitlePositions} = lastPageConfig ?? {}
  if (!isFolviaConfigured(folviaConfig)) return undefined
  if (!publicationTitlePositions) return folviaConfig
  return titlePosition !== undefined && publicationTitlePositions.includes(titlePosition) ? folviaConfig : undefined
}
