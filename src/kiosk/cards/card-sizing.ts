import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import {LOWER_CP_FRACTION_BOUND, UPPER_CP_FRACTION_BOUND} from '#/core/constants'
import {isTablet} from '#/core/device/device-facts'
import {isLandscapeDevice} from '#/core/device/window-facts'
import theme from '#/ui/theme/theme'

const {tokens, margins} = theme
const MAX_GRID_CARD_WIDTH = 160
const MAX_ADJUSTMENTS = 101

/** The padding between the border of a default card and what is in it. */
export const publicationCardContentPadding = margins.xs

/** The inset before the first card of a slider. */
export const publicationCardSwiperEdgePadding = (isLandscape: boolean) =>
  (isTablet() ? tokens.SizeSpacingPublicationCardListEdgePaddingTablet : tokens.SizeSpacingPublicationCardListEdgePaddingPhone) +
  (isLandscape ? margins.s : 0)

/** The gap between two cards of a slider. */
export const publicationCardSwiperSeparatorWidth = (isLandscape: boolean) =>
  tokens.SizeSpacingPublicationCardListSeparatorWidth + (isLandscape ? margins.s : 0)

/** How much of the last card shows, as a share of a card with its gap. */
function visibleFraction(cardWidth: number, visibleWidth: number, factor: number) {
  const isLandscape = isLandscapeDevice()
  const unit = (cardWidth + publicationCardSwiperSeparatorWidth(isLandscape)) * factor
  return ((visibleWidth % Math.round(unit)) - publicationCardSwiperEdgePadding(isLandscape)) / unit
}

/** A last card that is cut invites to scroll; one that is whole, or hardly to be seen, hides that there is more. */
function cutLastCard(cardWidth: number, visibleWidth: number) {
  let percent = 100
  for (let adjustments = 0; adjustments <= MAX_ADJUSTMENTS; adjustments++) {
    const fraction = visibleFraction(cardWidth, visibleWidth, percent / 100)
    if (fraction < LOWER_CP_FRACTION_BOUND) percent--
    else if (fraction > UPPER_CP_FRACTION_BOUND) percent++
    else return Number.isNaN(fraction) ? cardWidth : (cardWidth * percent) / 100
  }
  return cardWidth
}

const adjustedWidths = new Map<number, number>()

/** The first answer for a card width holds for the whole run, so that cards keep their size when the device is turned. */
export function calculatePublicationCardWidth(cardWidth: number, visibleWidth: number) {
  const known = adjustedWidths.get(cardWidth)
  if (known !== undefined) return known
  const width = cutLastCard(cardWidth, visibleWidth)
  adjustedWidths.set(cardWidth, width)
  return width
}

/** Two cards beside each other, unless they would grow too wide. */
export const getGridPublicationCardWidth = (availableWidth: number, padding: number, margin: number) =>
  Math.min(MAX_GRID_CARD_WIDTH, (availableWidth - 2 * padding) / 2 - 2 * margin)

export const getSpotlightCardConfig = ({spotlightFirstCard}: Partial<KioskSliderConfig>) => spotlightFirstCard || undefined
