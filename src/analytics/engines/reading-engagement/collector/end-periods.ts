import {hasSessionTimedOut} from './close-record'
import type {CollectorConfig} from './collector-config'
import type {Bundle, CollectorEvent, Page, Period, Publication, TimeLogRecord} from './time-log.types'

type Open<Element> = Element & Period

const end = <Element extends Period>(element: Element): Element => ({...element, isClosed: true})

const endPage = (page: Open<Page<Period>>) => ({...end(page), articles: page.articles.map(end)})
const endPublication = (publication: Open<Publication<Period>>) => ({
  ...end(publication),
  pages: publication.pages.map(endPage),
})
const endBundle = (bundle: Open<Bundle<Period>>) => ({...end(bundle), publication: endPublication(bundle.publication)})

/**
 * Ends the reading period of each edition, page or article that isn't visible in the next view or has reached its maximum reading
 * time.
 */
export function checkEqualityAndModify(
  record: TimeLogRecord,
  next: CollectorEvent,
  time: string,
  config: CollectorConfig,
): TimeLogRecord {
  const {bundle} = record.eventData
  const withBundle = (changed: typeof bundle) => ({...record, eventData: {...record.eventData, bundle: changed}})
  if (hasSessionTimedOut(record, time, config)) return {...withBundle(bundle && endBundle(bundle)), isClosed: true}
  if (!bundle) return record

  const isFull = ({timeLog = 0}: Period, cap: number) => timeLog >= cap
  const {publication} = bundle
  const nextBundle = next.eventData.bundle
  if (nextBundle?.bundleReference !== bundle.bundleReference || isFull(bundle, config.BUNDLE_TIMEOUT)) {
    return withBundle(endBundle(bundle))
  }
  const nextPublication = nextBundle.publication
  const isOther = nextPublication.publicationReference !== publication.publicationReference
  if (isOther || isFull(publication, config.PUBLICATION_TIMEOUT)) {
    return withBundle({...bundle, publication: endPublication(publication)})
  }

  const pages = publication.pages.flatMap(page => {
    const still = nextPublication.pages.filter(({pageReference}) => pageReference === page.pageReference)
    if (still.length === 0 || isFull(page, config.PAGE_TIMEOUT)) return endPage(page)
    return still.map(({articles}) => ({
      ...page,
      articles: page.articles.map(article => {
        const isInView = articles.some(({articleReference}) => articleReference === article.articleReference)
        return isInView && !isFull(article, config.ARTICLE_TIMEOUT) ? article : end(article)
      }),
    }))
  })
  return withBundle({...bundle, publication: {...publication, pages}})
}
