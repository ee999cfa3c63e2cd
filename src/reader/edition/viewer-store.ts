import {create} from 'zustand'

import type {EManifestFormat} from '#/core/config/reading-formats'
import {createRegistry} from '#/core/extension-points'

interface ViewerFacts {
  manifestFormat?: EManifestFormat
  manifestPublicationId?: string
  /** The one or two pages on screen. In editions with web pages, interstitials are counted too. */
  currPageIndices?: number[]
  /** The same pages, without counting interstitials. */
  currProgressIndices?: number[]
  /** The web page on screen. Undefined while an interstitial is shown. */
  visiblePageIndex?: number
  /** Positions of the interstitials: in the sequence with all interstitials, and as page indices. */
  swiperInterstitialsPosition?: number[]
  originalInterstitialsPosition?: number[]
  totalNbPages?: number
  /** Every page has something to show, so the user can jump to it. */
  inEditionNavigationEnabled: boolean
  /** Moves the reader to an index that counts interstitials. */
  goToPageIndex?: (index: number) => void
  /** Moves the reader to a page index, without counting interstitials. */
  notifyIndexChanged?: (pageIndex: number) => void
}

interface ViewerStore extends ViewerFacts {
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
  /** Clears the position, but not the id and format of the edition. */
  reset: () => void
}

/** The state of the open edition, for the components around its pages. */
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
  reset: () =>
    set({
      inEditionNavigationEnabled: false,
      currProgressIndices: undefined,
      visiblePageIndex: undefined,
      swiperInterstitialsPosition: undefined,
      originalInterstitialsPosition: undefined,
    }),
}))

/** Functions that clear the state of other features when the user leaves an edition. */
export const onEditionClosed = createRegistry<() => void>('onEditionClosed')
