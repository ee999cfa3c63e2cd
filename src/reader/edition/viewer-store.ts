import {create} from 'zustand'

import type {EManifestFormat} from '#/core/config/reading-formats'
import {createRegistry} from '#/core/extension-points'

interface ViewerState {
  manifestFormat?: EManifestFormat
  manifestPublicationId?: string
  /** Indices of the one or two pages on screen. In digital editions, interstitials are counted as pages. */
  currPageIndices?: number[]
  /** Like `currPageIndices`, but without counting interstitials. */
  currProgressIndices?: number[]
  /** Index of the web page on screen. Undefined while an interstitial is displayed. */
  visiblePageIndex?: number
  /**
   * Positions of the interstitials. `swiperInterstitialsPosition` counts interstitials as pages, `originalInterstitialsPosition`
   * doesn't.
   */
  swiperInterstitialsPosition?: number[]
  originalInterstitialsPosition?: number[]
  totalNbPages?: number
  /** Whether the user can open the overview of all pages. True as soon as the card of every page has been downloaded. */
  inEditionNavigationEnabled: boolean
  /** Turns to an index that counts interstitials as pages. */
  goToPageIndex?: (index: number) => void
  /** Turns to a page index that doesn't count interstitials. */
  notifyIndexChanged?: (pageIndex: number) => void
}

interface ViewerStore extends ViewerState {
  setManifestFormat: (format: EManifestFormat) => void
  setManifestPublicationId: (publicationId: string) => void
  setCurrPages: (indices: number[]) => void
  setCurrProgressIndices: (indices: number[]) => void
  setVisiblePageIndex: (index?: number) => void
  setSwiperInterstitialsPosition: (positions: number[]) => void
  setOriginalInterstitialsPosition: (positions: number[]) => void
  setTotalNbPages: (count: number) => void
  setInEditionNavigationEnabled: (isEnabled: boolean) => void
  setGoToPageIndex: (goTo: (index: number) => void) => void
  setNotifyIndexChanged: (notify: (pageIndex: number) => void) => void
  /** Clears the reading position, but not the id and format of the edition. */
  reset: () => void
}

/**
 * State of the open edition, for the components around its pages, such as the header. In digital editions, interstitials are
 * displayed in the same swiper as the pages: `swiperInterstitialsPosition` contains their indices in the swiper, and
 * `originalInterstitialsPosition` the indices of the pages that follow them. The current position is `currPageIndices` in the
 * swiper, and `currProgressIndices` in the list of pages. `visiblePageIndex` is undefined while an interstitial is displayed.
 */
export const useViewerStore = create<ViewerStore>(set => ({
  inEditionNavigationEnabled: false,
  setManifestFormat: manifestFormat => set({manifestFormat}),
  setManifestPublicationId: manifestPublicationId => set({manifestPublicationId}),
  setCurrPages: currPageIndices => set({currPageIndices}),
  setCurrProgressIndices: currProgressIndices => set({currProgressIndices}),
  setVisiblePageIndex: visiblePageIndex => set({visiblePageIndex}),
  setSwiperInterstitialsPosition: swiperInterstitialsPosition => set({swiperInterstitialsPosition}),
  setOriginalInterstitialsPosition: originalInterstitialsPosition => set({originalInterstitialsPosition}),
  setTotalNbPages: totalNbPages => set({totalNbPages}),
  setInEditionNavigationEnabled: inEditionNavigationEnabled => set({inEditionNavigationEnabled}),
  setGoToPageIndex: goToPageIndex => set({goToPageIndex}),
  setNotifyIndexChanged: notifyIndexChanged => set({notifyIndexChanged}),
  // The other fields are replaced when the next edition opens.
  reset: () =>
    set({
      inEditionNavigationEnabled: false,
      currProgressIndices: undefined,
      visiblePageIndex: undefined,
      swiperInterstitialsPosition: undefined,
      originalInterstitialsPosition: undefined,
    }),
}))

/** Functions that are called when the user leaves an edition. Other features register them to clear their state. */
export const onEditionClosed = createRegistry<() => void>('onEditionClosed')
