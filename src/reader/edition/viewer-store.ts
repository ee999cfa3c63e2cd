import {create} from 'zustand'

import type {EManifestFormat} from '#/core/config/reading-formats'
import {createRegistry} from '#/core/seam'

interface ViewerFacts {
  manifestFormat?: EManifestFormat
  manifestPublicationId?: string
  /** The one or two pages in view. */
  currPageIndices?: number[]
  /** The same without what stands between the pages. */
  currProgressIndices?: number[]
  /** The page made for the screen that is shown; absent while something between the pages is. */
  visiblePageIndex?: number
  /** Where something stands between the pages: in the reader's sequence, and counted in pages. */
  swiperInterstitialsPosition?: number[]
  originalInterstitialsPosition?: number[]
  totalNbPages?: number
  /** Every page has a card or file to show, so that one can jump to it. */
  inEditionNavigationEnabled: boolean
  /** Moves the reader, counted in its own sequence. */
  goToPageIndex?: (index: number) => void
  /** Moves the reader to a page. */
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
  /** Forgets where the reader was, not which edition it showed. */
  reset: () => void
}

/** What the parts around the pages know of the edition on screen. */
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

/** What other parts forget when the reader leaves an edition. */
export const whenEditionIsLeft = createRegistry<() => void>('whenEditionIsLeft')
