import type {AnalyticsEventState} from '#/analytics/event-state'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

import type {Dimensions} from './dimensions'
import {getEditionOfEvent} from './edition-dimensions'
import {getAdvertJsonDataConcat, getPageContentType, getPageTitle, hasAdvertImages, isSponsored} from './manifest-page'
import {getCurrentPage} from './received-event'

/** Returns the dimensions that describe the visible page and its edition. */
export function getPageRelatedContextData(state: AnalyticsEventState, manifestPage?: ManifestPage): Dimensions {
  const page = getCurrentPage(state)
  return {
    ...getEditionOfEvent(state),
    section: page?.section ?? '',
    articleAuthor: page?.articles.flatMap(({author}) => author ?? []).join(';') ?? '',
    pageNumber: page?.pagePosition,
    headline: manifestPage ? getPageTitle(manifestPage) : '',
    advertType: manifestPage && hasAdvertImages(manifestPage),
    sponsored: manifestPage && isSponsored(manifestPage),
    campaignid: manifestPage ? getAdvertJsonDataConcat(manifestPage, 'campaignReference') : '',
    sponsoredArticleUrl: manifestPage ? getAdvertJsonDataConcat(manifestPage, 'advertReference') : '',
    contentType: getPageContentType(manifestPage),
  }
}
