import {useRef, useState} from 'react'
import type {FlatList} from 'react-native'

import {EAnalyticsEvent} from '#/analytics/events'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {reportReading} from '#/reader/edition/reading-report'

import {findActiveCard} from './cards-in-view'

/** Keeps the marked section and the row of cards together, whichever of them the reader moves. */
export function useSectionOfCards(
  id: PublicationIdentifier,
  {pages, sections, getSectionName}: Pick<AManifest, 'pages' | 'sections'> & {getSectionName: () => string},
  scrollToCard: (index: number) => void,
) {
  const strip = useRef<FlatList<string>>(null)
  /** The row moves to a chosen section: what it passes doesn't count. */
  const isOnItsWay = useRef(false)
  const [current, setCurrent] = useState(() =>
    Math.max(
      0,
      sections.findIndex(({name}) => name === getSectionName()),
    ),
  )
  const [progress, setProgress] = useState(0)

  const highlight = (index: number) => {
    reportReading(id, EAnalyticsEvent.PAGE_CATEGORY_HIGHLIGHTED)
    if (sections.length > 1) strip.current?.scrollToIndex({index: Math.max(0, index), animated: true, viewPosition: 0.5})
  }

  const followCards = (inView: number[]) => {
    const active = findActiveCard(inView, pages.length)
    const last = inView.at(-1)
    if (active === undefined || last === undefined) return
    setProgress((last + 1) / pages.length)
    if (isOnItsWay.current) return
    const found = sections.findIndex(({name}) => name === pages[active]?.pageCategory)
    if (found >= 0 && found !== current) highlight(found)
    setCurrent(found)
  }

  const goTo = (index: number) => {
    isOnItsWay.current = true
    const [firstPage] = sections[index]?.pages ?? []
    if (firstPage === undefined) return
    setCurrent(index)
    scrollToCard(firstPage - 1)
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
  return {strip, current, progress, followCards, select, goToFront, arrive: () => void (isOnItsWay.current = false)}
}
