import {type CSSProperties, useEffect, useEffectEvent, useRef, useState} from 'react'

import {t} from '#/i18n/translate'

/** Screen readers need this many milliseconds to register a new page. Before that, they don't follow the focus into it. */
const UNTIL_KNOWN = 200

export interface ScreenReaderPagesProps {
  /**
   * The name of the current page. It is announced after each page turn, because screen readers don't notice if the focused
   * element gets a new name.
   */
  announcement: string
  /** Articles on the page, each of which gets a button. */
  stories?: {title: string; open: () => void}[]
  /** Names of the neighbouring pages, if there are any. */
  previous?: string
  next?: string
  onTurn: (step: number) => void
  /** Called after the user has turned the page with one of the invisible buttons. Must move the focus to the top of the page. */
  onTurned: () => void
}

/**
 * Lets users of screen readers turn pages and open articles in a browser. The invisible buttons cover the page, one below the
 * other, so that each is read as a separate line. The mouse and the Tab key don't reach them. If one of them has the focus, the
 * page shows the focus ring.
 */
export function ScreenReaderPages({announcement, stories = [], previous, next, onTurn, onTurned}: ScreenReaderPagesProps) {
  const isTurning = useRef(false)
  /**
   * The announcement for the first page, or undefined after a page turn. It is omitted, because the element that has the focus
   * already has this name.
   */
  const [opening, setOpening] = useState<string | undefined>(announcement)
  if (opening !== undefined && opening !== announcement) setOpening(undefined)
  const arrive = useEffectEvent(() => {
    if (isTurning.current) onTurned()
    isTurning.current = false
  })
  useEffect(() => {
    const timer = setTimeout(arrive, UNTIL_KNOWN)
    return () => clearTimeout(timer)
  }, [announcement])

  const turn = (step: number) => {
    isTurning.current = true
    onTurn(step)
  }
  return (
    <div data-unseen style={frame}>
      {stories.map(({title, open}, index) => (
        <Line key={index} name={title} onPress={open} />
      ))}
      {next && <Line name={t('captions.next', {name: next})} onPress={() => turn(1)} />}
      {previous && <Line name={t('captions.previous', {name: previous})} onPress={() => turn(-1)} />}
      <div aria-live="polite" style={unseen}>
        {opening === undefined && announcement}
      </div>
    </div>
  )
}

const Line = ({name, onPress}: {name: string; onPress: () => void}) => (
  <button type="button" tabIndex={-1} aria-label={name} onClick={onPress} style={line} />
)

const frame: CSSProperties = {
  position: 'absolute',
  inset: 0,
  display: 'flex',
  flexDirection: 'column',
  pointerEvents: 'none',
  outlineOffset: -3,
}
const line: CSSProperties = {flex: 1, minHeight: 0, padding: 0, border: 0, background: 'none', outline: 'none', boxShadow: 'none'}
const unseen: CSSProperties = {position: 'absolute', width: 1, height: 1, overflow: 'hidden', clipPath: 'inset(50%)'}
