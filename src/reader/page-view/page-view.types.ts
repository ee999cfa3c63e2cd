import type {ReactNode, Ref} from 'react'

/** An icon over an article, fixed to a point of the page. Fractions count from the page's top left corner. */
export type PageEnrichment = {
  /** A picture packed into the application, "asset:/custom/…". */
  symbolPath: string
  xCoordinatePage: number
  yCoordinatePage: number
  /** The part of the icon that sits on the point: 0 its left edge, 0.5 its centre, 1 its right edge. */
  xCoordinateAlignment: number
  yCoordinateAlignment: number
}

export type ReplicaReaderPage = {
  publicationPageId: number
  pageNumber: number
  /** Stored files, each null until it is on the device. */
  pdfPath: string | null
  imagePath: string | null
  enrichmentCoordinates: PageEnrichment[]
}

export type ReplicaReaderPublication = {id: number; pages: ReplicaReaderPage[]}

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
  /** The file of a page can't be drawn. */
  onDrawingError?: (publicationPageId: number) => void
  onDebugLog?: (entry: {tag: DebugLogTag; message: string}) => void
  onInterstitialViewed?: (event: {interstitialId: string}) => void
}

export type BetweenPagesProps = {isShown: boolean; children: ReactNode}
