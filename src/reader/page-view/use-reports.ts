import {useEffect, useEffectEvent} from 'react'

import type {ReplicaReaderProps} from './page-view.types'
import {findPagesInView, type PlacedPage} from './seen-pages'
import type {Size, Zoom} from './zoom'

type Reports = Pick<ReplicaReaderProps, 'onActivePageChanged' | 'onPercentageInViewChanged' | 'onInterstitialViewed'>
type Shown = {pages: PlacedPage[]; interstitialId?: string; view: Size; zoom: Zoom}

/** Tells what the reader sees, each time that it has changed and lies still. */
export const useReports = ({pages, interstitialId, view, zoom}: Shown, reports: Reports) => {
  const getReports = useEffectEvent(() => reports)

  const ids = JSON.stringify(pages.map(({publicationPageId}) => publicationPageId))
  useEffect(() => getReports().onActivePageChanged?.({publicationPageIds: JSON.parse(ids)}), [ids])

  useEffect(() => {
    if (interstitialId !== undefined) getReports().onInterstitialViewed?.({interstitialId})
  }, [interstitialId])

  const inView = JSON.stringify(findPagesInView(pages, view, zoom))
  useEffect(() => getReports().onPercentageInViewChanged?.(JSON.parse(inView)), [inView])
}
