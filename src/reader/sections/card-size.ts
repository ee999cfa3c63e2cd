import {useWindowDimensions} from 'react-native'

import {config} from '#/core/config/config'
import theme from '#/ui/theme/theme'

const {aspectRatio} = config.publicationCard
const MAX_HEIGHT = 244 / aspectRatio
const MIN_HEIGHT = 60
/** Preferred minimum height of a card in a short window. If the row has less space, cards shrink down to `MIN_HEIGHT`. */
const PREFERRED_MIN_HEIGHT = 150
/** Estimated height of the header, the sections, the progress bar and the captions. */
const HEIGHT_AROUND_CARDS = 266
/** Height of the page number below a card: a fixed margin, and a line of text that grows with the system font size. */
const CAPTION = {margin: 21, text: 24}
const MAX_SLOT_WIDTH = 268
const GAP_WIDTH = 26 * aspectRatio
const footerHeight = theme.margins.m + theme.fontSizes.m

/** Returns the size of the cards. `rowHeight` is the height of the row that contains them. */
export function useCardSize(rowHeight: number) {
  const window = useWindowDimensions()
  const captionHeight = CAPTION.margin + CAPTION.text * Math.max(1, window.fontScale)
  const estimatedHeight = Math.max(PREFERRED_MIN_HEIGHT, window.height - HEIGHT_AROUND_CARDS - footerHeight)
  // Infinite until the row has been measured. Only the estimate then limits the cards.
  const measuredHeight = rowHeight - captionHeight - theme.margins.m
  const availableHeight = Math.max(MIN_HEIGHT, Math.min(estimatedHeight, measuredHeight))
  const height = Math.min(MAX_HEIGHT, availableHeight)

  return {
    width: height * aspectRatio,
    height,
    containerHeight: height + captionHeight,
    /**
     * Width of a card including its margin. In high windows, cards stop growing at `MAX_HEIGHT`, but their margins grow
     * further, up to `MAX_SLOT_WIDTH`.
     */
    slotWidth: Math.min(MAX_SLOT_WIDTH, availableHeight * aspectRatio + GAP_WIDTH),
  }
}
