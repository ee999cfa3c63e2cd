import {useWindowDimensions} from 'react-native'

import {config} from '#/core/config/config'
import theme from '#/ui/theme/theme'

const {aspectRatio} = config.publicationCard
const LARGEST = 244 / aspectRatio
const SMALLEST = 60
/** Preferred minimum height of a card in a short window. If the row has less space, cards shrink down to `SMALLEST`. */
const SMALLEST_IN_ROOM = 150
/** Estimated height of everything around the cards: the header, the sections, the progress bar and the captions. */
const OTHER_HEIGHT = 266
/** Height of the page number below a card: a fixed margin, and a line of text that grows with the system font size. */
const CAPTION = {margin: 21, text: 24}
const footerHeight = theme.margins.m + theme.fontSizes.m

/** Returns the size of the cards. `room` is the height of the row that contains them. */
export function useCardSize(room: number) {
  const window = useWindowDimensions()
  const caption = CAPTION.margin + CAPTION.text * Math.max(1, window.fontScale)
  const wanted = Math.max(SMALLEST_IN_ROOM, window.height - OTHER_HEIGHT - footerHeight)
  const available = Math.max(SMALLEST, Math.min(wanted, room - caption - theme.margins.m))
  const height = Math.min(LARGEST, available)

  return {
    width: height * aspectRatio,
    height,
    containerHeight: height + caption,
    /** Width of a card including its margin. */
    slot: Math.min(268, (available + 26) * aspectRatio),
  }
}
