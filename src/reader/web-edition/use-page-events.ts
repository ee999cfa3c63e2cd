import {useNavigation, useRoute} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'

import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import {isAdvertJson} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {reportArticleEvent, reportPagesEvent, reportEditionEvent} from '#/reader/edition/reading-report'
import {useOnGoToBackground, useOnReturnFromBackground, useWillBlur, useWillFocus} from '#/ui/navigation/screen-lifecycle'

/** Reports analytics events while the user reads web pages or articles. */
export function usePageEvents(
  id: PublicationIdentifier,
  {isReplica, isNextGen}: AManifest,
  pages: WebViewPublicationPage[],
  /** Undefined while an interstitial is on screen. */
  visiblePageIndex?: number,
) {
  const navigation = useNavigation()
  // The route has a page number only after the first page turn.
  const {pageNumber: routePageNumber} = (useRoute().params ?? {}) as {pageNumber?: number}
  // The pages of a printed edition aren't web pages, so all its web pages are articles.
  const isArticle = ({parentPublicationPageId}: WebViewPublicationPage) => isReplica || Boolean(parentPublicationPageId)

  const reportView = (pageIndex = visiblePageIndex, isComingBackFromBackground = false) => {
    const page = pageIndex === undefined ? undefined : pages[pageIndex]
    if (!page || pageIndex === undefined) return
    const {publicationPageId, pageNumber} = page
    if (!isArticle(page)) {
      const pageIdentifiers = {publicationPageIds: [publicationPageId]}
      return reportPagesEvent(id, EAnalyticsEvent.VIEW_PAGE, pageIdentifiers, {isComingBackFromBackground})
    }
    const position = {ALBNumber: pageIndex + 1, totalNumberOfALBs: pages.length}
    reportArticleEvent(id, EAnalyticsEvent.VIEWED_ARTICLE_ARTICLE_VIEWER, page, {
      ...position,
      pageNumber,
      isComingBackFromBackground,
    })
  }

  const reportFirst = useEffectEvent(() => isNextGen && reportView())
  useEffect(() => void reportFirst(), [])
  const wasFocusedBefore = useRef(false)
  useWillFocus(() => {
    if (wasFocusedBefore.current && routePageNumber) reportView()
    wasFocusedBefore.current = true
  })
  useWillBlur(() => reportEditionEvent(id, EAnalyticsEvent.READER_LOSE_FOCUS))
  useOnGoToBackground(() => reportEditionEvent(id, EAnalyticsEvent.READER_TO_BACKGROUND))
  useOnReturnFromBackground(() => {
    // An article may cover the page.
    if (routePageNumber && navigation.isFocused()) reportView(visiblePageIndex, /* isComingBackFromBackground */ true)
  })

  return {
    reportView,
    reportSwipe(page: WebViewPublicationPage, isForward: boolean) {
      if (!isArticle(page)) return
      const {SWIPED_FORWARD_ARTICLE_VIEWER: forward, SWIPED_BACKWARD_ARTICLE_VIEWER: backward} = EAnalyticsEvent
      reportArticleEvent(id, isForward ? forward : backward, page, {pageNumber: page.pageNumber})
    },
    reportAdverts({content = []}: WebViewPublicationPage) {
      const {getFullContentItemInViewEvent} = publicationAnalyticsEnricher(id)
      for (const {contentId, contentItems} of content) {
        for (const item of contentItems?.filter(isAdvertJson) ?? []) {
          const {advertReference, campaignReference} = item.parameters ?? {}
          if (!advertReference && !campaignReference) continue
          const viewEvent = getFullContentItemInViewEvent(EAnalyticsEvent.VIEW_ADVERT_PAGE, contentId, item.id)
          // Replaces the usual parameters: these events contain only the references of the advertiser and the campaign.
          reportEvent(viewEvent.then(event => ({...event, parameters: {advertReference, campaignReference}})))
        }
      }
    },
  }
}
