import {type CSSProperties, useEffect, useEffectEvent, useRef, useState} from 'react'

import {t} from '#/i18n/translate'

/** A screen reader follows the focus only into a page that it has heard of. */
const UNTIL_KNOWN = 200

export interface ScreenReaderPagesProps {
  /** Where one is, said on every turn: a new name of what has the focus isn't. */
  news: string
  /** What else there is to press on the page. */
  stories?: {title: string; open: () => void}[]
  /** What the pages beside are called, where there are any. */
  previous?: string
  next?: string
  onTurn: (step: number) => void
  /** The page that a button has turned to is there: who pressed it begins at its top. */
  onTurned: () => void
}

/**
 * What readers who hear the screen have in a browser in place of a swipe and a glance. Its buttons lie over the page, one below
 * the other so that each is read as a line of its own, and neither a pointer nor the Tab key stops at them. Should one have the
 * focus, the page wears the ring.
 */
export function ScreenReaderPages({news, stories = [], previous, next, onTurn, onTurned}: ScreenReaderPagesProps) {
  const isTurning = useRef(false)
  /** What opens has the focus, which says where one is. */
  const [opening, setOpening] = useState<string | undefined>(news)
  if (opening !== undefined && opening !== news) setOpening(undefined)
  const arrive = useEffectEvent(() => {
    if (isTurning.current) onTurned()
    isTurning.current = false
  })
  useEffect(() => {
    const timer = setTimeout(arrive, UNTIL_KNOWN)
    return () => clearTimeout(timer)
  }, [news])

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
        {opening === undefined && news}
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
