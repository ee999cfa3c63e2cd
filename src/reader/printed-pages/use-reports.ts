import {useEffect, useEffectEvent} from 'react'

import type {ReplicaReaderInterstitial, ReplicaReaderProps} from './printed-pages.types'
import {findPagesInView, type PlacedPage} from './visible-pages'
import type {Size, Zoom} from './zoom'

type Listeners = Pick<ReplicaReaderProps, 'onActivePageChanged' | 'onPercentageInViewChanged' | 'onInterstitialViewed'>
type VisibleSpread = {pages: PlacedPage[]; interstitial?: ReplicaReaderInterstitial; view: Size; zoom: Zoom}

/**
 * Reports the visible pages each time they have changed. The caller passes new values only when the pages have stopped moving.
 */
export const useReports = ({pages, interstitial, view, zoom}: VisibleSpread, listeners: Listeners) => {
  const getListeners = useEffectEvent(() => listeners)

  // The arrays are new in each render. As JSON, they trigger the effects only if their content has changed.
  const pageIdsJson = JSON.stringify(pages.map(({publicationPageId}) => publicationPageId))
  useEffect(() => getListeners().onActivePageChanged?.({publicationPageIds: JSON.parse(pageIdsJson)}), [pageIdsJson])

  const interstitialJson =
    interstitial && JSON.stringify({interstitialId: interstitial.id, positionIndex: interstitial.positionIndex})
  useEffect(() => {
    if (interstitialJson) getListeners().onInterstitialViewed?.(JSON.parse(interstitialJson))
  }, [interstitialJson])

  const pagesInViewJson = JSON.stringify(findPagesInView(pages, view, zoom))
  useEffect(() => getListeners().onPercentageInViewChanged?.(JSON.parse(pagesInViewJson)), [pagesInViewJson])
}
