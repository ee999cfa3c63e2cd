import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'
import {getAppDimensions, isLandscapeDevice} from '#/core/device/window-info'
import type {Theme} from '#/ui/theme/types'

const HEADER_HEIGHT = 80
/** Space for the large card's title in portrait. In landscape, the configuration defines it. */
const CARD_TITLE_HEIGHT = 40

interface Measurements {
  width: number
  height: number
  /** Aspect ratio (width / height) of the cover. */
  aspectRatio: number
  margins: Theme['margins']
  /** Height of the frame above and below the cover. */
  frameHeight: number
  menuBarHeight: number
}

/**
 * Size of the cover in landscape, beside the carousels: as high as possible, but not wider than half the window. `freeSpaceBelow`
 * is the space between the cover and the menu bar.
 */
function getSizeBesideCarousels(
  {width, height, aspectRatio, margins, frameHeight, menuBarHeight}: Measurements,
  freeSpaceBelow: number,
) {
  const heightAbove = HEADER_HEIGHT + config.publicationCard.headerHeight + margins.xl
  const heightBelow = margins.xl + freeSpaceBelow
  const availableHeight = height - heightAbove - heightBelow - frameHeight - menuBarHeight
  const coverWidth = Math.min(availableHeight * aspectRatio, width / 2)
  return {width: coverWidth, height: coverWidth / aspectRatio}
}

/** Size of the cover in portrait, above the carousels: the first carousel must stay visible. */
function getSizeAboveCarousels({width, height, aspectRatio, margins, frameHeight, menuBarHeight}: Measurements) {
  const carouselHeight = isTablet() ? Math.min(400, height / 5) : Math.min(300, height / 3.5)
  const heightAbove = HEADER_HEIGHT + CARD_TITLE_HEIGHT + margins.m
  const availableWidth = width - 2 * margins.m
  const availableHeight = height - heightAbove - carouselHeight - margins.s - frameHeight - (isTablet() ? menuBarHeight : 0)
  const coverHeight = Math.min(availableWidth / aspectRatio, availableHeight)
  return {width: coverHeight * aspectRatio, height: coverHeight}
}

/**
 * Returns the size of the cover on the kiosk's large card. In landscape, `freeSpaceBelow` is left free between the cover and the
 * menu bar.
 */
export function getMainPubThumbDimensions(
  aspectRatio: number,
  margins: Theme['margins'],
  bottomMenuBarHeight: number,
  freeSpaceBelow = 0,
) {
  const hasMenuBar = config.modules.length > 1
  const menuBarHeight = hasMenuBar ? bottomMenuBarHeight : 0
  const measurements = {...getAppDimensions(), aspectRatio, margins, frameHeight: 2 * margins.xs, menuBarHeight}
  return isLandscapeDevice() ? getSizeBesideCarousels(measurements, freeSpaceBelow) : getSizeAboveCarousels(measurements)
}
