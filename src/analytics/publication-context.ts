import type {AnalyticsEventState} from './event-state'

interface PublicationArticleContext {
  articleReference: string
  author?: string
  title?: string
  wordCount: number
  /** 0 to 100, of the view. */
  percentageInView: number
  properties: {numberOfVideos: number; numberOfImages: number; surfaceAreaPercentage?: number}
}

export interface PublicationPageContext {
  pageId: string
  /** 1 for the first page. */
  pagePosition: number
  pageReference?: string
  /** 0 to 100, of the view. */
  percentageInView: number
  section?: string
  thumbnailURL?: string
  articles: PublicationArticleContext[]
  properties?: object
  pageTrackingObject?: unknown
}

/** The edition that an event is about and what of it is on screen. */
export interface PublicationAnalyticsContext {
  publicationIdentifier: {downloadToken: string; contentPackageId: string; publicationId: string}
  /** Absent for an edition that isn't on the device. */
  bundle?: {
    bundleReference: string
    productName?: string
    bundleName?: string
    bundleDateTime?: string
    editionName?: string
    properties: object
    publication?: {
      publicationReference: string
      publicationName: string
      type?: string
      format: string
      publicationDateTime: string
      properties: object
      pages: PublicationPageContext[]
      totalNbPages: number
      publicationTrackingObject?: unknown
    }
  }
}

/** The page that fills the view; of two pages side by side neither does. */
export function getPageInView({eventData}: Pick<AnalyticsEventState, 'eventData'>) {
  const context = eventData as PublicationAnalyticsContext | undefined
  return context?.bundle?.publication?.pages.find(page => page.percentageInView === 100)
}

/** The article that fills the view. */
export const getAlbInView = (state: Pick<AnalyticsEventState, 'eventData'>) =>
  getPageInView(state)?.articles.find(article => article.percentageInView === 100)
