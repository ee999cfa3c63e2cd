import {useRef, useState} from 'react'
import type {FlatList} from 'react-native'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {isTablet} from '#/core/device/device-info'
import {isPortrait} from '#/core/device/window-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEditionEvent} from '#/reader/edition/reading-report'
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
  const isMotionReduced = useReducedMotion()
  const tabBar = useRef<FlatList<string>>(null)
  /**
   * Until this time, the row is scrolling to a section that the user has selected. Sections that it passes aren't marked as
   * current.
   */
  const scrollingUntil = useRef<number>(undefined)
  const [currentSection, setCurrentSection] = useState(() =>
    Math.max(
      0,
      sections.findIndex(({name}) => name === pages[openPageIndex]?.pageCategory?.trim()),
    ),
  )
  /** A ref, because the row may report its visible cards several times before the next render. */
  const latestSection = useRef(currentSection)
  const updateSection = (index: number) => {
    latestSection.current = index
    setCurrentSection(index)
  }
  const [progress, setProgress] = useState(0)

  const centreTab = (index: number) => {
    reportEditionEvent(id, EAnalyticsEvent.PAGE_CATEGORY_HIGHLIGHTED)
    if (sections.length > 1)
      tabBar.current?.scrollToIndex({index: Math.max(0, index), animated: !isMotionReduced, viewPosition: 0.5})
  }

  /** Whether the row is still scrolling to a selected section. Must be called for each scroll event. */
  const isStillScrolling = () => {
    if (scrollingUntil.current === undefined || Date.now() >= scrollingUntil.current) return false
    scrollingUntil.current = Math.max(scrollingUntil.current, Date.now() + SCROLL_END_DELAY)
    return true
  }

  const handleCardsInView = (inView: number[]) => {
    const activeCard = findActiveCard(inView, pages.length)
    const lastVisibleCard = inView.at(-1)
    if (activeCard === undefined || lastVisibleCard === undefined) return
    setProgress((lastVisibleCard + 1) / pages.length)
    if (isStillScrolling()) return
    // At first, the row scrolls to the page that is open in the reader.
    if (scrollingUntil.current === undefined) scrollingUntil.current = Date.now() + SCROLL_START_TIMEOUT
    const sectionIndex = sections.findIndex(({name}) => name === pages[activeCard]?.pageCategory)
    if (sectionIndex >= 0 && sectionIndex !== latestSection.current) centreTab(sectionIndex)
    updateSection(sectionIndex)
  }

  const scrollTo = (card: number, animated = true) => {
    scrollingUntil.current = Date.now() + SCROLL_START_TIMEOUT
    scrollToCard(card, animated && !isMotionReduced)
  }

  const goToSection = (index: number) => {
    const firstCard = pages.findIndex(({pageNumber}) => pageNumber === sections[index]?.pages[0])
    if (firstCard < 0) return
    updateSection(index)
    scrollTo(firstCard)
  }

  const selectSection = (name: string, index: number) => {
    const section = sections.find(candidate => candidate.name === name) ?? sections[index]
    if (!section) return
    reportEditionEvent(id, EAnalyticsEvent.CLICKED_SECTION_EDITION_NAVIGATION, {section: section.name})
    goToSection(sections.indexOf(section))
  }

  const scrollToStart = () => {
    if (sections.length === 0) return
    goToSection(0)
    centreTab(0)
  }

  /**
   * A tablet shows fewer cards after a rotation to portrait. If the user was at the end of the edition, this scrolls there again.
   */
  const keepEndInView = () => {
    const lastCard = pages.findLastIndex(({pageNumber}) => sections[currentSection]?.pages.includes(pageNumber))
    const isLastSection = currentSection === sections.length - 1
    if (!isTablet() || !isPortrait() || !isLastSection || lastCard < 0) return
    scrollTo(lastCard, /* animated */ false)
    reportEditionEvent(id, EAnalyticsEvent.PAGE_CATEGORY_HIGHLIGHTED)
  }
  return {
    tabBar,
    currentSection,
    progress,
    handleCardsInView,
    selectSection,
    scrollToStart,
    keepEndInView,
  }
}
