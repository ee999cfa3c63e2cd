import type {AnalyticsData} from '#/analytics/event-state'

import type {Bundle} from './time-log.types'

/**
 * Replaces missing fields with defaults. By default, all pages fill equal parts of the view, and all articles fill equal parts of
 * their page.
 */
export function fillDefaults(bundle: AnalyticsData): Bundle {
  const publication = (bundle.publication ?? {}) as AnalyticsData
  const pages = (publication.pages ?? []) as AnalyticsData[]
  const share = 100 / pages.length
  const withDefaults = (defaults: AnalyticsData, given: AnalyticsData) => ({
    ...given,
    ...Object.fromEntries(Object.entries(defaults).map(([name, value]) => [name, given[name] ?? value])),
  })
  const fillPage = (page: AnalyticsData) => {
    const articles = (page.articles ?? []) as AnalyticsData[]
    const own = {author: null, title: null, percentageInView: share / articles.length, wordCount: 0, properties: {}}
    return {
      ...withDefaults({thumbnailURL: null, section: null, percentageInView: share, properties: {}}, page),
      articles: articles.map(article => withDefaults(own, article)),
    }
  }
  const own = {format: null, type: null, properties: {}, publicationDateTime: bundle.bundleDateTime}
  return {
    ...withDefaults({properties: {}}, bundle),
    publication: {...withDefaults(own, publication), pages: pages.map(fillPage)},
  } as unknown as Bundle
}
