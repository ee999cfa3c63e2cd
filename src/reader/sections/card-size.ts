import {useState} from 'react'
import {useWindowDimensions} from 'react-native'

import {config} from '#/core/config/config'
import theme from '#/ui/theme/theme'

const WIDTH = 244
/** Around the cards: the header, the sections, the progress and the cards' own captions. */
const OTHER_HEIGHT = 266
const CAPTION = 45
const footerHeight = theme.margins.m + theme.fontSizes.m

/** Cards become smaller where the window is low, and stay so while the screen is open. */
export function useCardSize() {
  const window = useWindowDimensions()
  const {aspectRatio} = config.publicationCard
  const [height, setHeight] = useState(WIDTH / aspectRatio)
  const available = window.height - OTHER_HEIGHT - footerHeight
  if (available > 0 && available < height) setHeight(available)

  const containerHeight = height + CAPTION
  const isLow = window.height - 268 < containerHeight
  return {
    width: height * aspectRatio,
    height,
    containerHeight: Math.min(window.height - 250, containerHeight),
    /** What a card takes of the row. */
    slot: isLow ? (window.height - 240 - footerHeight) * aspectRatio : 268,
  }
}
