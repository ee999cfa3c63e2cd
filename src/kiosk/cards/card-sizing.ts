import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import {LOWER_CP_FRACTION_BOUND as MIN_FRACTION, UPPER_CP_FRACTION_BOUND as MAX_FRACTION} from '#/core/constants'
import {isTablet} from '#/core/device/device-info'
import {isLandscapeDevice} from '#/core/device/window-info'
import theme from '#/ui/theme/theme'

const {tokens, margins} = theme
const MAX_GRID_CARD_WIDTH = 160
const MAX_ADJUSTMENTS = 101

/** The padding between the border of a default card and its content. */
export const publicationCardContentPadding = margins.xs

/** Returns the space between the edge of a carousel and its first card. */
export const publicationCardSwiperEdgePadding = (isLandscape: boolean) =>
  (isTablet() ? tokens.SizeSpacingPublicationCardListEdgePaddingTablet : tokens.SizeSpacingPublicationCardListEdgePaddingPhone) +
  (isLandscape ? margins.s : 0)

/** Returns the space between two cards of a carousel. */
export const publicationCardSwiperSeparatorWidth = (isLandscape: boolean) =>
  tokens.SizeSpacingPublicationCardListSeparatorWidth + (isLandscape ? margins.s : 0)

/**
 * Returns how much of the last visible card in a carousel is visible, as a fraction of the card's width including the gap.
 * `factor` scales the cards. The result is negative if the padding before the first card moves this card out of view.
 */
function getVisibleFraction(cardWidth: number, visibleWidth: number, factor: number) {
  const isLandscape = isLandscapeDevice()
  const cardAndGapWidth = (cardWidth + publicationCardSwiperSeparatorWidth(isLandscape)) * factor
  const lastCardWidthWithoutPadding = visibleWidth % Math.round(cardAndGapWidth)
  // The padding before the first card shifts all cards, so less of the last one is visible.
  const lastCardWidth = lastCardWidthWithoutPadding - publicationCardSwiperEdgePadding(isLandscape)
  return lastCardWidth / cardAndGapWidth
}

/**
 * Changes the card width in steps of 1 % until the last visible card is clearly cut off, which shows the user that the carousel
 * can be scrolled.
 */
function adjustCardWidth(cardWidth: number, visibleWidth: number) {
  let percent = 100
  for (let adjustments = 0; adjustments <= MAX_ADJUSTMENTS; adjustments++) {
    const lastCardFraction = getVisibleFraction(cardWidth, visibleWidth, percent / 100)
    // Not a number at 0 %, which is reached if the window is too narrow for any card.
    if (Number.isNaN(lastCardFraction)) return cardWidth
    const isAlmostHidden = lastCardFraction < MIN_FRACTION
    const isAlmostComplete = lastCardFraction > MAX_FRACTION
    if (!isAlmostHidden && !isAlmostComplete) return (cardWidth * percent) / 100
    percent += isAlmostHidden ? -1 : 1
  }
  return cardWidth
}

const adjustedWidths = new Map<number, number>()

/**
 * Returns the card width for a carousel. The first result for each `cardWidth` is cached, so that the cards keep their size when
 * the device is rotated.
 */
export function calculatePublicationCardWidth(cardWidth: number, visibleWidth: number) {
  const cachedWidth = adjustedWidths.get(cardWidth)
  if (cachedWidth !== undefined) return cachedWidth
  const width = adjustCardWidth(cardWidth, visibleWidth)
  adjustedWidths.set(cardWidth, width)
  return width
}

/** Returns the card width at which two cards fit into a row, up to a maximum. */
export const getGridPublicationCardWidth = (availableWidth: number, padding: number, margin: number) =>
  Math.min(MAX_GRID_CARD_WIDTH, (availableWidth - 2 * padding) / 2 - 2 * margin)

export const getSpotlightCardConfig = ({spotlightFirstCard}: Partial<KioskSliderConfig>) => spotlightFirstCard || undefined
