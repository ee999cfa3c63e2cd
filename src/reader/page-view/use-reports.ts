import {useEffect, useEffectEvent} from 'react'

import type {ReplicaReaderProps} from './page-view.types'
import {findPagesInView, type PlacedPage} from './visible-pages'
import type {Size, Zoom} from './zoom'

type Reports = Pick<ReplicaReaderProps, 'onActivePageChanged' | 'onPercentageInViewChanged' | 'onInterstitialViewed'>
type Shown = {pages: PlacedPage[]; interstitialId?: string; view: Size; zoom: Zoom}

/** Reports the visible pages each time they have changed and stopped moving. */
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
