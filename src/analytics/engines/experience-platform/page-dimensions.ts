import type {AnalyticsEventState} from '#/analytics/event-state'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

import type {Dimensions} from './dimensions'
import {getEditionOfEvent} from './edition-dimensions'
import {getAdvertJsonDataConcat, getPageContentType, getPageTitle, hasAdvertImages, isSponsored} from './manifest-page'
import {getCurrentPage} from './received-event'

/**
 * Returns the dimensions that describe the visible page and its edition. `manifestPage` is the same page with the data from the
 * edition's manifest.
 */
export function getPageRelatedContextData(state: AnalyticsEventState, manifestPage?: ManifestPage): Dimensions {
  const visiblePage = getCurrentPage(state)
  return {
    ...getEditionOfEvent(state),
    section: visiblePage?.section ?? '',
    articleAuthor: visiblePage?.articles.flatMap(({author}) => author ?? []).join(';') ?? '',
    pageNumber: visiblePage?.pagePosition,
    headline: manifestPage ? getPageTitle(manifestPage) : '',
    // In spite of the name, the publisher's reports expect a boolean here.
    advertType: manifestPage && hasAdvertImages(manifestPage),
    sponsored: manifestPage && isSponsored(manifestPage),
    campaignid: manifestPage ? getAdvertJsonDataConcat(manifestPage, 'campaignReference') : '',
    sponsoredArticleUrl: manifestPage ? getAdvertJsonDataConcat(manifestPage, 'advertReference') : '',
    contentType: getPageContentType(manifestPage),
  }
}
