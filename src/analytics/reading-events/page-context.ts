import type {PublicationPageContext} from '#/analytics/publication-context'
import type {Coordinates} from '#/catalogue/coordinates'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'

import {computeArticleSurface, findArea} from './article-areas'

export interface ContentPercentageInView {
  contentId: number
  percentageInView?: number
  surfaceAreaPercentage?: number
}

/**
 * Describes a page and its articles for analytics. If the articles' percentages add up to more than `percentageInView`, they are
 * scaled down.
 */
export function getPageContextDataForPercentageInView(
  manifest: AManifest | undefined,
  metadata: AMetadata | undefined,
  publicationPageId: number | string,
  percentageInView: number,
  contents: ContentPercentageInView[],
  properties?: object,
): PublicationPageContext | undefined {
  const page = manifest?.getPageByPublicationPageId(publicationPageId)
  if (!page) return undefined
  const pageMetadata = metadata?.getPage(page.publicationPageId)
  const articles = pageMetadata?.content ?? []

  const visibleContents = new Map(contents.map(content => [content.contentId, content]))
  const getPercentageInView = (contentId: number) => visibleContents.get(contentId)?.percentageInView ?? 0
  const totalPercentage = articles.reduce((total, {contentId}) => total + getPercentageInView(contentId), 0)
  const scale = totalPercentage > percentageInView ? percentageInView / totalPercentage : 1

  return {
    pageId: String(page.publicationPageId),
    pagePosition: page.pageNumber,
    pageReference: pageMetadata?.metadata.pageReference,
    percentageInView,
    section: page.pageCategory,
    thumbnailURL: pageMetadata?.metadata.thumbnailURL,
    articles: articles.map(({contentId, metadata: articleMetadata}) => ({
      articleReference: articleMetadata.contentReference,
      author: articleMetadata.author,
      title: articleMetadata.title,
      wordCount: articleMetadata.wordCount,
      percentageInView: getPercentageInView(contentId) * scale,
      properties: {
        numberOfVideos: articleMetadata.numberOfVideos,
        numberOfImages: articleMetadata.numberOfImages,
        surfaceAreaPercentage: visibleContents.get(contentId)?.surfaceAreaPercentage,
      },
    })),
    properties,
    pageTrackingObject: pageMetadata?.metadata.pageTrackingObject,
  }
}

/** Describes a fully visible page, which shares the screen equally with the other visible pages. */
export function getFullPageInViewContextData(
  manifest: AManifest | undefined,
  metadata: AMetadata | undefined,
  coordinates: Coordinates | undefined,
  publicationPageId: number,
  pagesInView: number,
  properties?: object,
) {
  const contents = (manifest && metadata?.getPage(publicationPageId)?.content) ?? []
  const visibleContents = contents.map(({contentId}): ContentPercentageInView => {
    // Only printed pages have coordinates. On other pages, all articles get the same share.
    const percentageOfPage = manifest?.isReplica
      ? computeArticleSurface(findArea(coordinates, publicationPageId, contentId))
      : 100 / contents.length
    const percentageOfView = percentageOfPage && percentageOfPage / pagesInView
    return {contentId, percentageInView: percentageOfView, surfaceAreaPercentage: percentageOfPage}
  })
  return getPageContextDataForPercentageInView(
    manifest,
    metadata,
    publicationPageId,
    100 / pagesInView,
    visibleContents,
    properties,
  )
}
