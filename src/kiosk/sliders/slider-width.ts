import {config} from '#/core/config/config'
import {getDeviceWidth, isPortrait} from '#/core/device/window-info'
import {getMainPubThumbDimensions} from '#/kiosk/main-publication-size'
import type {Theme} from '#/ui/theme/types'

/**
 * Returns the width in which a carousel's cards are visible. In landscape, the width of the large card is subtracted, even if the
 * kiosk doesn't show that card.
 */
export function sliderVisibleWidth({margins, x: componentSettings}: Theme) {
  if (isPortrait()) return getDeviceWidth()
  const mainCover = getMainPubThumbDimensions(config.publicationCard.aspectRatio, margins, componentSettings.bottomMenuBar.height)
  const {xxl: screenPadding, m: cardPadding, s: separatorMargin} = margins
  const largeCardColumnWidth = screenPadding + 2 * cardPadding + mainCover.width + separatorMargin
  return getDeviceWidth() - largeCardColumnWidth
}
