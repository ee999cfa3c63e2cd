import {useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useMemo, useRef, useState} from 'react'
import {PixelRatio} from 'react-native'
import {scheduleOnUI} from 'react-native-worklets'

import {device} from '#/platform/device'

import {describePages} from './describe-pages'
import {layOutPages, getBoundingBox} from './page-layout'
import type {ReplicaReaderProps} from './page-view.types'
import type {PageViewSettings} from './settings'
import {createSpreads, findSpreadOfPage, type Spread} from './spreads'
import {SpreadView} from './SpreadView'
import {TouchSurface} from './TouchSurface'
import {type SettledPosition, usePageMotion} from './use-page-motion'
import {usePageRatios} from './use-page-ratios'
import {useReports} from './use-reports'
import {findTappedPoint} from './visible-pages'
import {type Size, UNZOOMED, type Zoom} from './zoom'

type Shown = {key: string; pageIndex: number; zoom: Zoom}

/**
 * Describes the spread on screen. If it is a pair of pages, the index of the current page is kept, so that the same page is
 * displayed when the reader returns to single pages.
 */
const describe = ({key, pageIndices}: Spread, pageIndex: number, zoom = UNZOOMED): Shown => ({
  key,
  pageIndex: pageIndices.includes(pageIndex) ? pageIndex : (pageIndices[0] ?? pageIndex),
  zoom,
})

const findShown = (spreads: Spread[], {key, pageIndex}: Shown) => {
  const between = spreads.findIndex(spread => spread.interstitial && spread.key === key)
  return between >= 0 ? between : findSpreadOfPage(spreads, pageIndex)
}

/**
 * Whether the window is in landscape. Compares the sizes of the view and the window, because neither is reliable alone: the audio
 * player reduces the height of the view, and the window size may be wrong during a rotation or while the page is zoomed in
 * Safari.
 */
const isInLandscape = (view: Size) => {
  const {width, height} = device.getWindowSize()
  return view.width > view.height && 2 * view.width > width + height
}

export function SpreadDeck({view, ...props}: ReplicaReaderProps & {view: Size}) {
  const {ref, publication, initialPage, interstitials = [], dualPageModeAllowed, onClick, onDebugLog} = props
  const {pages} = publication
  // Calculated only when the view changes, because a resized window reports its new size earlier than the view.
  const isLandscape = useMemo(() => isInLandscape(view), [view])
  const spreads = createSpreads(pages, interstitials, dualPageModeAllowed && isLandscape)
  const {ratioOf, learnRatio} = usePageRatios()
  const placePages = ({pageIndices}: Spread) => {
    const shown = pageIndices.map(index => pages[index]!)
    const ratios = shown.map(({publicationPageId}) => ratioOf(publicationPageId))
    const boxes = layOutPages(view, ratios, 1 / PixelRatio.get())
    return shown.map((page, index) => ({page, publicationPageId: page.publicationPageId, box: boxes[index]!}))
  }

  const [shown, setShown] = useState(() => describe(spreads[findSpreadOfPage(spreads, initialPage)]!, initialPage))
  const current = findShown(spreads, shown)
  const spread = spreads[current]!
  const placed = placePages(spread)
  const content = getBoundingBox(
    placed.map(({box}) => box),
    view,
  )

  /**
   * The spread that the user will probably see next. Its neighbours are rendered in advance, like those of the current spread.
   */
  const [ahead, setAhead] = useState(current + 1)
  const lastRest = useRef(current)
  const take = ({spread: at, zoom}: SettledPosition) => {
    lastRest.current = at
    const reached = spreads[at]
    if (at !== current) setAhead(at + Math.sign(at - current))
    if (reached) setShown(({pageIndex}) => describe(reached, pageIndex, zoom))
  }
  const stage = {view, content, pageWidth: placed[0]?.box.width ?? view.width, lastSpread: spreads.length - 1}
  const {values, commands, turnTo, jumpTo, renumber, refit} = usePageMotion(current, stage, {
    onSettled: take,
    onLongTurn: setAhead,
  })

  const last = useRef({spreads, view, content})
  const catchUp = useEffectEvent(() => {
    const at = lastRest.current
    const {spreads: earlier, view: seen, content: laidOut} = last.current
    if (at === current && seen === view) return
    const before = findShown(earlier, shown)
    const isSame = at === before && String(earlier[before]?.pageIndices) === String(spread.pageIndices)
    // Adding or removing spreads must not interrupt a page turn.
    if (isSame && seen === view) {
      lastRest.current = current
      scheduleOnUI(renumber, current - before)
    } else if (isSame && earlier.length === spreads.length) scheduleOnUI(refit, seen.width === view.width ? laidOut : undefined)
    else scheduleOnUI(jumpTo, current)
  })
  useLayoutEffect(() => catchUp(), [current, view])
  useLayoutEffect(() => void (last.current = {spreads, view, content}))

  const goToPage = (pageIndex: number) => {
    const target = findSpreadOfPage(spreads, pageIndex)
    if (Math.abs(target - current) > 1) setShown(describe(spreads[target]!, pageIndex))
    else scheduleOnUI(turnTo, target)
  }
  useImperativeHandle(ref, () => ({goToPage}))
  const asked = useRef(initialPage)
  useEffect(() => {
    if (asked.current === initialPage) return
    asked.current = initialPage
    goToPage(initialPage)
  })

  useReports({pages: placed, interstitialId: spread.interstitial?.id, view, zoom: shown.zoom}, props)

  const settings: PageViewSettings = {
    placeholderPath: props.pagePlaceholderPath,
    showGrid: props.showNormalizedGridDebugOutlines ?? false,
    showOutlines: props.showDebugOutlines ?? false,
    onRatio: learnRatio,
    onDrawingError: (id, error) => {
      onDebugLog?.({tag: 'PAGE_PART_LOAD_ERROR', message: `Page ${id}: ${String(error)}`})
      props.onDrawingError?.(id)
    },
  }

  const tap = (x: number, y: number) => {
    const point = values.caught.get() ? undefined : findTappedPoint(placed, shown.zoom, {x, y})
    if (point) onClick?.(point)
  }

  const shownIds = placed.map(({publicationPageId}) => publicationPageId)
  const name = (at: number) =>
    spreads[at] &&
    describePages(
      spreads[at].pageIndices.map(index => pages[index]!.pageNumber),
      pages.length,
    )
  return (
    <TouchSurface
      commands={commands}
      onTap={tap}
      onActivate={() => props.onActivate?.({publicationPageIds: shownIds})}
      onFirst={() => goToPage(0)}
      onLast={() => goToPage(pages.length - 1)}
      label={name(current)!}
      stories={props.findStories?.(shownIds) ?? []}
      previous={name(current - 1)}
      next={name(current + 1)}
    >
      {spreads.map((each, index) => {
        const distance = Math.abs(index - current)
        if (Math.min(distance, Math.abs(index - ahead)) > 1) return null
        return (
          <SpreadView
            key={each.key}
            index={index}
            pages={distance ? placePages(each) : placed}
            interstitial={each.interstitial?.view}
            view={view}
            distance={distance}
            zoom={distance ? undefined : shown.zoom}
            motion={values}
            settings={settings}
          />
        )
      })}
    </TouchSurface>
  )
}
