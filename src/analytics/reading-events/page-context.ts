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
  const described = metadata?.getPage(page.publicationPageId)
  const articles = described?.content ?? []

  const seen = new Map(contents.map(content => [content.contentId, content]))
  const shareOf = (contentId: number) => seen.get(contentId)?.percentageInView ?? 0
  const sum = articles.reduce((total, {contentId}) => total + shareOf(contentId), 0)
  const scale = sum > percentageInView ? percentageInView / sum : 1

  return {
    pageId: String(page.publicationPageId),
    pagePosition: page.pageNumber,
    pageReference: described?.metadata.pageReference,
    percentageInView,
    section: page.pageCategory,
    thumbnailURL: described?.metadata.thumbnailURL,
    articles: articles.map(({contentId, metadata: facts}) => ({
      articleReference: facts.contentReference,
      author: facts.author,
      title: facts.title,
      wordCount: facts.wordCount,
      percentageInView: shareOf(contentId) * scale,
      properties: {
        numberOfVideos: facts.numberOfVideos,
        numberOfImages: facts.numberOfImages,
        surfaceAreaPercentage: seen.get(contentId)?.surfaceAreaPercentage,
      },
    })),
    properties,
    pageTrackingObject: described?.metadata.pageTrackingObject,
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
  const inView = contents.map(({contentId}): ContentPercentageInView => {
    if (!manifest?.isReplica) {
      const share = 100 / contents.length
      return {contentId, percentageInView: share, surfaceAreaPercentage: share}
    }
    const surface = computeArticleSurface(findArea(coordinates, publicationPageId, contentId))
    return {contentId, percentageInView: surface && surface / pagesInView, surfaceAreaPercentage: surface}
  })
  return getPageContextDataForPercentageInView(manifest, metadata, publicationPageId, 100 / pagesInView, inView, properties)
}
