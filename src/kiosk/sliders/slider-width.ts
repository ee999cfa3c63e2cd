import {config} from '#/core/config/config'
import {getDeviceWidth, isPortrait} from '#/core/device/window-info'
import {getMainPubThumbDimensions} from '#/kiosk/main-publication-size'
import type {Theme} from '#/ui/theme/types'

/** The width in which the cards of a slider are seen: in landscape what the large card leaves, even where there is none. */
export function sliderVisibleWidth({margins, x}: Theme) {
  if (isPortrait()) return getDeviceWidth()
  const main = getMainPubThumbDimensions(config.publicationCard.aspectRatio, margins, x.bottomMenuBar.height)
  return getDeviceWidth() - (margins.xxl + 2 * margins.m + main.width + margins.s)
}
