import {type CSSProperties, useEffect, useEffectEvent, useRef, useState} from 'react'

import {t} from '#/i18n/translate'

const FOCUS_DELAY_MILLIS = 200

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
 * app's style sheet shows the focus ring around the element with `data-unseen`.
 */
export function ScreenReaderPages({announcement, stories = [], previous, next, onTurn, onTurned}: ScreenReaderPagesProps) {
  const isTurning = useRef(false)
  const [firstAnnouncement] = useState(announcement)
  const [wasPageTurned, setWasPageTurned] = useState(false)
  if (!wasPageTurned && announcement !== firstAnnouncement) setWasPageTurned(true)
  const moveFocusAfterTurn = useEffectEvent(() => {
    if (isTurning.current) onTurned()
    isTurning.current = false
  })
  useEffect(() => {
    // Screen readers don't follow the focus into a new page before they have registered it.
    const timer = setTimeout(moveFocusAfterTurn, FOCUS_DELAY_MILLIS)
    return () => clearTimeout(timer)
  }, [announcement])

  const turnPage = (step: number) => {
    isTurning.current = true
    onTurn(step)
  }
  return (
    <div data-unseen style={containerStyle}>
      {stories.map(({title, open}, index) => (
        <InvisibleButton key={index} name={title} onPress={open} />
      ))}
      {next && <InvisibleButton name={t('captions.next', {name: next})} onPress={() => turnPage(1)} />}
      {previous && <InvisibleButton name={t('captions.previous', {name: previous})} onPress={() => turnPage(-1)} />}
      <div aria-live="polite" style={announcementStyle}>
        {/* The first page isn't announced, because the element that has the focus already has this name. */}
        {wasPageTurned && announcement}
      </div>
    </div>
  )
}

const InvisibleButton = ({name, onPress}: {name: string; onPress: () => void}) => (
  <button type="button" tabIndex={-1} aria-label={name} onClick={onPress} style={buttonStyle} />
)

const containerStyle: CSSProperties = {
  position: 'absolute',
  inset: 0,
  display: 'flex',
  flexDirection: 'column',
  pointerEvents: 'none',
  outlineOffset: -3,
}
const buttonStyle: CSSProperties = {
  flex: 1,
  minHeight: 0,
  padding: 0,
  border: 0,
  background: 'none',
  outline: 'none',
  boxShadow: 'none',
}
const announcementStyle: CSSProperties = {position: 'absolute', width: 1, height: 1, overflow: 'hidden', clipPath: 'inset(50%)'}
