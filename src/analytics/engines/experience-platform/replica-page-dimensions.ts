import type {AnalyticsEventState} from '#/analytics/event-state'
import {getAlbInView as getArticleInView, getPageInView, type PublicationPageContext} from '#/analytics/publication-context'
import {EAnalyticsEvent} from '#/core/events/event-names'

import type {Dimensions} from './dimensions'
import {getPublication} from './received-event'

type PageType = 'edition pdf' | 'edition article'

const transitions: Partial<Record<EAnalyticsEvent, 'click' | 'swipe' | undefined>> = {
  [EAnalyticsEvent.OPENED_ARTICLE_VIEWER]: 'click',
  [EAnalyticsEvent.SWIPED_FORWARD_ARTICLE_VIEWER]: 'swipe',
  [EAnalyticsEvent.SWIPED_BACKWARD_ARTICLE_VIEWER]: 'swipe',
  [EAnalyticsEvent.VIEW_PAGES_REPLICA]: undefined,
}

/** How the user navigated to the current article: by a press or by swiping. `recordPageTransition()` updates it. */
let lastTransition: 'click' | 'swipe' | undefined

export function recordPageTransition(event: EAnalyticsEvent) {
  if (event in transitions) lastTransition = transitions[event]
}

const getMoreVisiblePage = (page: PublicationPageContext, otherPage: PublicationPageContext) =>
  otherPage.percentageInView > page.percentageInView ? otherPage : page

function getReplicaPageInView(state: AnalyticsEventState) {
  const pages = getPublication(state)?.pages ?? []
  return getPageInView(state) ?? (pages.length > 0 ? pages.reduce(getMoreVisiblePage) : undefined)
}

/** Returns the dimensions of the visible printed page, or of the article that is open above it. */
export function getReplicaPageContextData(state: AnalyticsEventState, pageType: PageType): Dimensions {
  const parentPage = getReplicaPageInView(state)?.pageReference
  const isArticle = pageType === 'edition article'
  return {
    pageID: isArticle ? getArticleInView(state)?.articleReference : parentPage,
    pageType,
    ...(isArticle && parentPage && {parentPage}),
    pageTransition: lastTransition,
  }
}
