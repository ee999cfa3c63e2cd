import {EContentPackageStatus} from '#/catalogue/publication-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectContentPackage} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {Store} from '#/core/store/store'

import type {AnalyticsEventState} from './event-state'

interface PublicationArticleContext {
  articleReference: string
  author?: string
  title?: string
  wordCount: number
  /** Percentage of the view that the article fills, from 0 to 100. */
  percentageInView: number
  properties: {numberOfVideos: number; numberOfImages: number; surfaceAreaPercentage?: number}
}

export interface PublicationPageContext {
  pageId: string
  /** Position in the edition, starting at 1. */
  pagePosition: number
  pageReference?: string
  /** Percentage of the view that the page fills, from 0 to 100. */
  percentageInView: number
  section?: string
  thumbnailURL?: string
  articles: PublicationArticleContext[]
  properties?: object
  pageTrackingObject?: unknown
}

/** Data of events about an edition: the edition, and its visible pages and articles. */
export interface PublicationAnalyticsContext {
  publicationIdentifier: PublicationIdentifier
  /** Undefined if the edition is not on the device. */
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

/** Returns the page that fills the view, or undefined if two pages are visible side by side. */
export function getPageInView({eventData}: Pick<AnalyticsEventState, 'eventData'>) {
  const context = eventData as PublicationAnalyticsContext | undefined
  return context?.bundle?.publication?.pages.find(page => page.percentageInView === 100)
}

/** Returns the article that fills the view, if there is one. ("ALB" is the file type of article pages.) */
export const getAlbInView = (state: Pick<AnalyticsEventState, 'eventData'>) =>
  getPageInView(state)?.articles.find(article => article.percentageInView === 100)

/** Whether the edition has not been published yet. */
export function isPreviewPublication({publicationIdentifier}: PublicationAnalyticsContext) {
  const {contentPackageId, downloadToken = ''} = publicationIdentifier
  const state = Store.getState<WithPublicationLists>()
  const contentPackage = state && contentPackageId ? selectContentPackage(downloadToken, contentPackageId)(state) : undefined
  return contentPackage?.publishStatus === EContentPackageStatus.PREVIEW
}
