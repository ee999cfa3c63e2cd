import {hasSessionTimedOut} from './close-record'
import type {CollectorConfig} from './collector-config'
import type {Bundle, CollectorEvent, Page, Period, Publication, TimeLogRecord} from './time-log.types'

type Open<Element> = Element & Period

const hasReachedLimit = ({timeLog = 0}: Period, maxSeconds: number) => timeLog >= maxSeconds

const endPeriod = <Element extends Period>(element: Element): Element => ({...element, isClosed: true})

const endPage = (page: Open<Page<Period>>) => ({...endPeriod(page), articles: page.articles.map(endPeriod)})
const endPublication = (publication: Open<Publication<Period>>) => ({
  ...endPeriod(publication),
  pages: publication.pages.map(endPage),
})
const endBundle = (bundle: Open<Bundle<Period>>) => ({...endPeriod(bundle), publication: endPublication(bundle.publication)})

/** Ends the reading periods of the page's articles that aren't in `visibleArticles` or have reached `maxSeconds`. */
const endArticles = (page: Open<Page<Period>>, visibleArticles: Page['articles'], maxSeconds: number) => ({
  ...page,
  articles: page.articles.map(article => {
    const isVisible = visibleArticles.some(({articleReference}) => articleReference === article.articleReference)
    return isVisible && !hasReachedLimit(article, maxSeconds) ? article : endPeriod(article)
  }),
})

/**
 * Ends the reading period of each edition, page or article that isn't visible in the next view or has reached its maximum reading
 * time.
 */
function endPeriods(record: TimeLogRecord, nextView: CollectorEvent, time: string, config: CollectorConfig): TimeLogRecord {
  const {bundle} = record.eventData
  const withBundle = (newBundle: typeof bundle) => ({...record, eventData: {...record.eventData, bundle: newBundle}})
  if (hasSessionTimedOut(record, time, config)) return {...withBundle(bundle && endBundle(bundle)), isClosed: true}
  if (!bundle) return record

  const {publication} = bundle
  const nextBundle = nextView.eventData.bundle
  if (nextBundle?.bundleReference !== bundle.bundleReference || hasReachedLimit(bundle, config.BUNDLE_TIMEOUT)) {
    return withBundle(endBundle(bundle))
  }
  const nextPublication = nextBundle.publication
  const isOtherPublication = nextPublication.publicationReference !== publication.publicationReference
  if (isOtherPublication || hasReachedLimit(publication, config.PUBLICATION_TIMEOUT)) {
    return withBundle({...bundle, publication: endPublication(publication)})
  }

  const pages = publication.pages.flatMap(page => {
    const samePagesInNextView = nextPublication.pages.filter(({pageReference}) => pageReference === page.pageReference)
    if (samePagesInNextView.length === 0 || hasReachedLimit(page, config.PAGE_TIMEOUT)) return endPage(page)
    // Usually, only one page matches. Pages without a reference can't be distinguished, so several may match. The record then
    // contains this page several times, and `openRecord` gives each of these pages a new id.
    return samePagesInNextView.map(({articles}) => endArticles(page, articles, config.ARTICLE_TIMEOUT))
  })
  return withBundle({...bundle, publication: {...publication, pages}})
}

export {endPeriods as checkEqualityAndModify}
