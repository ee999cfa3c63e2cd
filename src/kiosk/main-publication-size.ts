import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'
import {getAppDimensions, isLandscapeDevice} from '#/core/device/window-info'
import type {Theme} from '#/ui/theme/types'

const HEADER_HEIGHT = 80

interface Room {
  width: number
  height: number
  /** Width divided by height of the cover. */
  aspectRatio: number
  margins: Theme['margins']
  /** The total width of the frame's left and right sides, which is also the total height of its top and bottom. */
  frame: number
  barHeight: number
}

/** Beside the sliders: as high as possible, but at most half the width of the window. */
function besideSliders({width, height, aspectRatio, margins, frame, barHeight}: Room, bottomOffset: number) {
  const above = HEADER_HEIGHT + config.publicationCard.headerHeight + margins.xl
  const below = margins.xl + bottomOffset
  const coverWidth = Math.min((height - above - below - frame - barHeight) * aspectRatio, width / 2)
  return {width: coverWidth, height: coverWidth / aspectRatio}
}

/** Above the sliders. The first slider must stay visible. */
function aboveSliders({width, height, aspectRatio, margins, frame, barHeight}: Room) {
  const forSlider = isTablet() ? Math.min(400, height / 5) : Math.min(300, height / 3.5)
  const forHeader = HEADER_HEIGHT + 40 + margins.m
  const coverHeight = Math.min(
    (width - 2 * margins.m) / aspectRatio,
    height - forHeader - forSlider - margins.s - frame - (isTablet() ? barHeight : 0),
  )
  return {width: coverHeight * aspectRatio, height: coverHeight}
}

/** The size of the kiosk's large cover. `bottomOffset` is the height of the bars that cover the bottom of the screen. */
export function getMainPubThumbDimensions(
  aspectRatio: number,
  margins: Theme['margins'],
  bottomMenuBarHeight: number,
  bottomOffset = 0,
) {
  const barHeight = config.modules.length > 1 ? bottomMenuBarHeight : 0
  const room = {...getAppDimensions(), aspectRatio, margins, frame: 2 * margins.xs, barHeight}
  return isLandscapeDevice() ? besideSliders(room, bottomOffset) : aboveSliders(room)
}
