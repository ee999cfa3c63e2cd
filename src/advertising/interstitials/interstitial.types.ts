import type {ReactNode} from 'react'

/** Something that stands between the pages of an edition. */
export interface Interstitial {
  id: string
  /** The configured position, until the placement puts the index in the reader's list here. */
  positionIndex: number
  /** The section that it belongs to. */
  category?: string
  /** Absent for advertisements. */
  kind?: 'pageThumbnail' | 'folviaLastPage'
  view?: ReactNode
  /** Called when it comes on screen, for what isn't counted as an advertisement. */
  onSeen?: () => void
}

export const isPageThumbnailInterstitial = ({kind}: Pick<Interstitial, 'kind'>) => kind === 'pageThumbnail'
