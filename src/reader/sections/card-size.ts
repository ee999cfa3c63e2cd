import {useWindowDimensions} from 'react-native'

import {config} from '#/core/config/config'
import theme from '#/ui/theme/theme'

const {aspectRatio} = config.publicationCard
const LARGEST = 244 / aspectRatio
const SMALLEST = 60
/** So large they stay in a low window, as long as there is room. */
const SMALLEST_IN_ROOM = 150
/** Around the cards: the header, the sections, the progress and the cards' own captions. */
const OTHER_HEIGHT = 266
/** A card's place in the edition stands below it, and grows with the system's text size. */
const CAPTION = {margin: 21, text: 24}
const footerHeight = theme.margins.m + theme.fontSizes.m

/** Cards become smaller where there is little room for the row. */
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
    /** What a card takes of the row. */
    slot: Math.min(268, (available + 26) * aspectRatio),
  }
}
