import type {AnalyticsData} from '#/analytics/event-state'

import type {Bundle} from './time-log.types'

/**
 * Replaces missing fields with defaults. By default, all pages fill equal parts of the view, and all articles fill equal parts of
 * their page.
 */
export function fillDefaults(bundle: AnalyticsData): Bundle {
  const publication = (bundle.publication ?? {}) as AnalyticsData
  const pages = (publication.pages ?? []) as AnalyticsData[]
  const pagePercentage = 100 / pages.length
  const withDefaults = (defaults: AnalyticsData, fields: AnalyticsData) => ({
    ...fields,
    ...Object.fromEntries(Object.entries(defaults).map(([name, value]) => [name, fields[name] ?? value])),
  })
  const fillPage = (page: AnalyticsData) => {
    const articles = (page.articles ?? []) as AnalyticsData[]
    const articleDefaults = {
      author: null,
      title: null,
      percentageInView: pagePercentage / articles.length,
      wordCount: 0,
      properties: {},
    }
    return {
      ...withDefaults({thumbnailURL: null, section: null, percentageInView: pagePercentage, properties: {}}, page),
      articles: articles.map(article => withDefaults(articleDefaults, article)),
    }
  }
  const publicationDefaults = {format: null, type: null, properties: {}, publicationDateTime: bundle.bundleDateTime}
  return {
    ...withDefaults({properties: {}}, bundle),
    publication: {...withDefaults(publicationDefaults, publication), pages: pages.map(fillPage)},
  } as unknown as Bundle
}
