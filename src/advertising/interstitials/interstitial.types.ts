import type {ReactNode} from 'react'

/** An advertisement or another insertion between the pages of an edition. */
export interface Interstitial {
  id: string
  /** The configured position. `getInterstitialNewIndex` converts it to an index in the reader's list of pages. */
  positionIndex: number
  /** Name of the section in which the interstitial is displayed. */
  category?: string
  /**
   * `pageThumbnail` is a promoted page of the edition; `folviaLastPage` is a page with leaflets at the end. Undefined for
   * advertisements.
   */
  kind?: 'pageThumbnail' | 'folviaLastPage'
  view?: ReactNode
  /** Called when the interstitial becomes visible. Only used for interstitials that aren't advertisements. */
  onSeen?: () => void
}

export const isPageThumbnailInterstitial = ({kind}: Pick<Interstitial, 'kind'>) => kind === 'pageThumbnail'
