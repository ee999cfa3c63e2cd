import type {ReactNode, Ref} from 'react'

import type {ReplicaReaderPublication} from '#/catalogue/manifest/manifest.types'

export type ReplicaReaderPage = ReplicaReaderPublication['pages'][number]

/** Something that is shown between pages, directly before the page of the index `positionIndex`. */
export type ReplicaReaderInterstitial = {id: string; positionIndex: number; view?: ReactNode}

export type PageInView = {
  publicationPageId: number
  /** Share of the page inside the view, 0 to 1. */
  viewContainsPagePercentage: number
  /** The visible part, in fractions of the page. */
  x: number
  y: number
  width: number
  height: number
}

export type PageTap = {publicationPageId: number; x: number; y: number}

/** A story on the pages, for who can't see where it stands. */
export type PageStory = {title: string; open: () => void}

type DebugLogTag = 'PDF_CACHE_INCREASE' | 'PDF_CACHE_DECREASE' | 'RENDERING_OUT_OF_MEMORY' | 'PAGE_PART_LOAD_ERROR'

export type ReplicaReaderHandle = {
  /** Also when that page was the last one asked for. */
  goToPage: (pageIndex: number) => void
}

export type ReplicaReaderProps = {
  ref?: Ref<ReplicaReaderHandle>
  publication: ReplicaReaderPublication
  /** Two pages side by side while the view is wider than high. */
  dualPageModeAllowed: boolean
  /** The page index shown at first; the view moves whenever it changes. */
  initialPage: number
  showDebugOutlines?: boolean
  showNormalizedGridDebugOutlines?: boolean
  /** The picture in place of a page whose files are missing, "asset:/custom/…". */
  pagePlaceholderPath: string
  interstitials?: ReplicaReaderInterstitial[]
  /** One or two pages; none while something between the pages is shown. */
  onActivePageChanged?: (event: {publicationPageIds: number[]}) => void
  onPercentageInViewChanged?: (pages: PageInView[]) => void
  onClick?: (tap: PageTap) => void
  /** Enter, or what a screen reader presses, on the pages as a whole; none while something between them is shown. */
  onActivate?: (event: {publicationPageIds: number[]}) => void
  findStories?: (publicationPageIds: number[]) => PageStory[]
  /** The file of a page can't be drawn. */
  onDrawingError?: (publicationPageId: number) => void
  onDebugLog?: (entry: {tag: DebugLogTag; message: string}) => void
  onInterstitialViewed?: (event: {interstitialId: string}) => void
}

export type BetweenPagesProps = {isShown: boolean; children: ReactNode}
