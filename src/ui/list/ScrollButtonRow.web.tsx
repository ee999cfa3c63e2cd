import {type CSSProperties, type ReactNode, useRef, useState} from 'react'
import type {ViewStyle} from 'react-native'

import {CircularIconButton} from '#/ui/buttons/CircularIconButton'
import {hiddenFromScreenReaders} from '#/ui/buttons/hidden-from-screen-readers'
import {ListItemRight} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'
import {useReducedMotion} from '#/ui/use-reduced-motion'

/** Scrolls by less than the full width, so that a card that was cut off at the edge is fully visible afterwards. */
const SHARE_MOVED = 0.8

/** A click must not move the focus to the button, because the space bar would then press the button instead of scrolling. */
const takesNoFocus = {onMouseDown: (event: MouseEvent) => event.preventDefault()}

/** The scroll container of the list. Missing until the list has been laid out. */
function findScrollContainer(frame: Element | null) {
  let part = frame?.firstElementChild
  while (part && getComputedStyle(part).overflowX !== 'auto') part = part.firstElementChild
  return part
}

/**
 * A row of cards that can be scrolled with a mouse. While the pointer is over the row, a button appears at each end that has more
 * cards.
 */
export function ScrollButtonRow({children}: {children: ReactNode}) {
  const styles = useStyles()
  const isReduced = useReducedMotion()
  const frame = useRef<HTMLDivElement>(null)
  const [hasBefore, setHasBefore] = useState(false)
  const [hasAfter, setHasAfter] = useState(false)

  const showButtons = () => {
    const {scrollLeft = 0, clientWidth = 0, scrollWidth = 0} = findScrollContainer(frame.current) ?? {}
    // A hovered button stays visible at the end of the row: otherwise the next click would open the card behind it.
    const isPressed = !!frame.current?.querySelector(':scope > button:hover')
    setHasBefore(has => scrollLeft > 1 || (has && isPressed))
    setHasAfter(has => scrollLeft + clientWidth < scrollWidth - 1 || (has && isPressed))
  }
  const hideButtons = () => {
    setHasBefore(false)
    setHasAfter(false)
  }
  const move = (direction: 1 | -1) => {
    const row = findScrollContainer(frame.current)
    row?.scrollBy({left: direction * SHARE_MOVED * row.clientWidth, behavior: isReduced ? 'instant' : 'smooth'})
  }
  const drawButton = (direction: 1 | -1, style: ViewStyle) => (
    <CircularIconButton
      {...hiddenFromScreenReaders}
      {...takesNoFocus}
      icon={<ListItemRight />}
      onPress={() => move(direction)}
      style={[styles.button, style]}
    />
  )

  return (
    <div
      ref={frame}
      onPointerMove={({pointerType}) => pointerType === 'mouse' && showButtons()}
      onPointerLeave={hideButtons}
      onScrollCapture={() => (hasBefore || hasAfter) && showButtons()}
      style={frameStyle}
    >
      {children}
      {hasBefore && drawButton(-1, styles.before)}
      {hasAfter && drawButton(1, styles.after)}
    </div>
  )
}

const frameStyle: CSSProperties = {
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flex: '1 1 auto',
  minWidth: 0,
  minHeight: 0,
}

const useStyles = makeStyles(({tokens, margins, x}) => ({
  button: {
    position: 'absolute',
    top: '50%',
    width: 44,
    height: 44,
    marginTop: -22,
    backgroundColor: tokens.ColorBackgroundLayer1,
    boxShadow: `0px 0px 1px rgba(0, 0, 0, 0.5), ${x.shadows.large.boxShadow}`,
  },
  before: {left: margins.m, transform: [{scaleX: -1}]},
  after: {right: margins.m},
}))
