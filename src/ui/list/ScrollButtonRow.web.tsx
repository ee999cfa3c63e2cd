import {type CSSProperties, type ReactNode, useRef, useState} from 'react'
import type {ViewStyle} from 'react-native'

import {CircularIconButton} from '#/ui/buttons/CircularIconButton'
import {hiddenFromScreenReaders} from '#/ui/buttons/hidden-from-screen-readers'
import {ListItemRight} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'
import {useReducedMotion} from '#/ui/use-reduced-motion'

/** Scrolls by less than the full width, so that a card that was cut off at the edge is fully visible afterwards. */
const SCROLL_FRACTION = 0.8

/** A click must not move the focus to the button, because the space bar would then press the button instead of scrolling. */
const preventFocus = {onMouseDown: (event: MouseEvent) => event.preventDefault()}

/** The scroll container of the list. Missing until the list has been laid out. */
function findScrollContainer(container: Element | null) {
  let element = container?.firstElementChild
  while (element && getComputedStyle(element).overflowX !== 'auto') element = element.firstElementChild
  return element
}

/**
 * A row of cards that can be scrolled with a mouse. While the pointer is over the row, a button appears at each end that has more
 * cards.
 */
export function ScrollButtonRow({children}: {children: ReactNode}) {
  const styles = useStyles()
  const isMotionReduced = useReducedMotion()
  const container = useRef<HTMLDivElement>(null)
  const [isPreviousShown, setIsPreviousShown] = useState(false)
  const [isNextShown, setIsNextShown] = useState(false)

  const showButtons = () => {
    const {scrollLeft = 0, clientWidth = 0, scrollWidth = 0} = findScrollContainer(container.current) ?? {}
    // A hovered button stays visible at the end of the row: otherwise the next click would open the card behind it.
    const isButtonHovered = !!container.current?.querySelector(':scope > button:hover')
    setIsPreviousShown(wasShown => scrollLeft > 1 || (wasShown && isButtonHovered))
    setIsNextShown(wasShown => scrollLeft + clientWidth < scrollWidth - 1 || (wasShown && isButtonHovered))
  }
  const hideButtons = () => {
    setIsPreviousShown(false)
    setIsNextShown(false)
  }
  const scrollRow = (direction: 1 | -1) => {
    const row = findScrollContainer(container.current)
    row?.scrollBy({left: direction * SCROLL_FRACTION * row.clientWidth, behavior: isMotionReduced ? 'instant' : 'smooth'})
  }
  const renderButton = (direction: 1 | -1, style: ViewStyle) => (
    <CircularIconButton
      {...hiddenFromScreenReaders}
      {...preventFocus}
      icon={<ListItemRight />}
      onPress={() => scrollRow(direction)}
      style={[styles.button, style]}
    />
  )

  return (
    <div
      ref={container}
      onPointerMove={({pointerType}) => pointerType === 'mouse' && showButtons()}
      onPointerLeave={hideButtons}
      onScrollCapture={() => (isPreviousShown || isNextShown) && showButtons()}
      style={containerStyle}
    >
      {children}
      {isPreviousShown && renderButton(-1, styles.previous)}
      {isNextShown && renderButton(1, styles.next)}
    </div>
  )
}

const containerStyle: CSSProperties = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flex: '1 1 auto',
  minWidth: 0,
  minHeight: 0,
}

const useStyles = makeStyles(({tokens, margins}, componentSettings) => ({
  button: {
    position: 'absolute',
    top: '50%',
    width: 44,
    height: 44,
    marginTop: -22,
    backgroundColor: tokens.ColorBackgroundLayer1,
    boxShadow: `0px 0px 1px rgba(0, 0, 0, 0.5), ${componentSettings.shadows.large.boxShadow}`,
  },
  previous: {left: margins.m, transform: [{scaleX: -1}]},
  next: {right: margins.m},
}))
