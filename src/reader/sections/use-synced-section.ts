import {useRef, useState} from 'react'
import type {FlatList} from 'react-native'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {isTablet} from '#/core/device/device-info'
import {isPortrait} from '#/core/device/window-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportReading} from '#/reader/edition/reading-report'
import {useReducedMotion} from '#/ui/use-reduced-motion'

import {findActiveCard} from './cards-in-view'

/**
 * `SCROLL_START_TIMEOUT`: maximum time in milliseconds until a scroll to a selected section starts. `SCROLL_END_DELAY`:
 * milliseconds without a scroll event after which the scroll has ended.
 */
const SCROLL_START_TIMEOUT = 500
const SCROLL_END_DELAY = 200

/** Synchronises the selected section with the scroll position of the cards. */
export function useSyncedSection(
  id: PublicationIdentifier,
  {pages, sections}: Pick<AManifest, 'pages' | 'sections'>,
  openPageIndex: number,
  scrollToCard: (index: number, animated: boolean) => void,
) {
  const isReduced = useReducedMotion()
  const strip = useRef<FlatList<string>>(null)
  /**
   * Until this time, the row is scrolling to a section that the user has selected. Sections that it passes aren't marked as
   * current.
   */
  const scrollingUntil = useRef<number>(undefined)
  const [current, setCurrent] = useState(() =>
    Math.max(
      0,
      sections.findIndex(({name}) => name === pages[openPageIndex]?.pageCategory?.trim()),
    ),
  )
  /** A ref, because the row may report its visible cards several times before the next render. */
  const marked = useRef(current)
  const mark = (index: number) => {
    marked.current = index
    setCurrent(index)
  }
  const [progress, setProgress] = useState(0)

  const highlight = (index: number) => {
    reportReading(id, EAnalyticsEvent.PAGE_CATEGORY_HIGHLIGHTED)
    if (sections.length > 1) strip.current?.scrollToIndex({index: Math.max(0, index), animated: !isReduced, viewPosition: 0.5})
  }

  const followCards = (inView: number[]) => {
    const active = findActiveCard(inView, pages.length)
    const last = inView.at(-1)
    if (active === undefined || last === undefined) return
    setProgress((last + 1) / pages.length)
    if (scrollingUntil.current === undefined) scrollingUntil.current = Date.now() + SCROLL_START_TIMEOUT
    else if (Date.now() < scrollingUntil.current) {
      scrollingUntil.current = Math.max(scrollingUntil.current, Date.now() + SCROLL_END_DELAY)
      return
    }
    const found = sections.findIndex(({name}) => name === pages[active]?.pageCategory)
    if (found >= 0 && found !== marked.current) highlight(found)
    mark(found)
  }

  const moveTo = (card: number, animated = true) => {
    scrollingUntil.current = Date.now() + SCROLL_START_TIMEOUT
    scrollToCard(card, animated && !isReduced)
  }

  const goTo = (index: number) => {
    const firstCard = pages.findIndex(({pageNumber}) => pageNumber === sections[index]?.pages[0])
    if (firstCard < 0) return
    mark(index)
    moveTo(firstCard)
  }

  const select = (name: string, index: number) => {
    const section = sections.find(candidate => candidate.name === name) ?? sections[index]
    if (!section) return
    reportReading(id, EAnalyticsEvent.CLICKED_SECTION_EDITION_NAVIGATION, {section: section.name})
    goTo(sections.indexOf(section))
  }

  const goToFront = () => {
    if (sections.length === 0) return
    goTo(0)
    highlight(0)
  }

  /**
   * A tablet shows fewer cards after a rotation to portrait. If the user was at the end of the edition, this scrolls there again.
   */
  const keepEndInView = () => {
    const lastCard = pages.findLastIndex(({pageNumber}) => sections[current]?.pages.includes(pageNumber))
    if (!isTablet() || !isPortrait() || current !== sections.length - 1 || lastCard < 0) return
    moveTo(lastCard, false)
    reportReading(id, EAnalyticsEvent.PAGE_CATEGORY_HIGHLIGHTED)
  }
  return {strip, current, progress, followCards, select, goToFront, keepEndInView}
}
