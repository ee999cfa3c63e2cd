import type {PublicationAnalyticsContext, PublicationPageContext} from '#/analytics/publication-context'

type Bundle = NonNullable<PublicationAnalyticsContext['bundle']>

/** Converts a visible page to the format of the service for reading times. Missing texts are sent as empty texts. */
const toReadingTimeFormat = ({
  pagePosition,
  percentageInView,
  properties,
  pageReference,
  section,
  thumbnailURL,
  articles,
}: PublicationPageContext) => ({
  pagePosition,
  percentageInView,
  properties,
  pageReference: pageReference || '',
  section: section || '',
  thumbnailURL: thumbnailURL || '',
  articles: (articles ?? []).map(article => ({
    articleReference: article.articleReference,
    wordCount: article.wordCount,
    properties: article.properties,
    percentageInView: article.percentageInView ?? 0,
    author: article.author ?? '',
    title: article.title ?? '',
  })),
})

/** Converts the visible parts of an edition to the format of the service for reading times (LX). */
export function mapBundleToLXEventData({publication, ...bundle}: Bundle) {
  return {
    bundleDateTime: bundle.bundleDateTime || '',
    bundleName: bundle.bundleName || '',
    bundleReference: bundle.bundleReference || '',
    editionName: bundle.editionName || '',
    productName: bundle.productName || '',
    properties: bundle.properties,
    publication: {
      format: publication?.format || '',
      publicationName: publication?.publicationName || '',
      publicationReference: publication?.publicationReference || '',
      type: publication?.type || '',
      publicationDateTime: publication?.publicationDateTime || '',
      properties: publication?.properties,
      pages: (publication?.pages ?? []).map(toReadingTimeFormat),
    },
  }
}
