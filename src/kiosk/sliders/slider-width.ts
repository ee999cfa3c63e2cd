import {config} from '#/core/config/config'
import {getDeviceWidth, isPortrait} from '#/core/device/window-info'
import {getMainPubThumbDimensions} from '#/kiosk/main-publication-size'
import {getComponentSettings} from '#/ui/theme/component-settings'
import type {Theme} from '#/ui/theme/types'

/**
 * Returns the width in which a carousel's cards are visible. In landscape, this is the width beside the column of the large card,
 * even if the kiosk doesn't show that card.
 */
export function sliderVisibleWidth(theme: Theme) {
  if (isPortrait()) return getDeviceWidth()
  const {margins} = theme
  const {bottomMenuBar} = getComponentSettings(theme)
  const mainCover = getMainPubThumbDimensions(config.publicationCard.aspectRatio, margins, bottomMenuBar.height)
  const {xxl: screenPadding, m: cardPadding, s: separatorMargin} = margins
  const largeCardColumnWidth = screenPadding + 2 * cardPadding + mainCover.width + separatorMargin
  return getDeviceWidth() - largeCardColumnWidth
}
