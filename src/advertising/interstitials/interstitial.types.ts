import type {ReactNode} from 'react'

/** An advertisement or another insertion between the pages of an edition. */
export interface Interstitial {
  id: string
  /** The configured position. `getInterstitialNewIndex` replaces it with the index in the reader's list of pages. */
  positionIndex: number
  /** Name of the section that contains it. */
  category?: string
  /** Undefined for advertisements. */
  kind?: 'pageThumbnail' | 'folviaLastPage'
  view?: ReactNode
  /** Called when an insertion that is not an advertisement becomes visible. */
  onSeen?: () => void
}

export const isPageThumbnailInterstitial = ({kind}: Pick<Interstitial, 'kind'>) => kind === 'pageThumbnail'
