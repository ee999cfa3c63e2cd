import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

import type {FoundArticle} from '#/backend/articles/search-articles'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublicationById} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'

/** Reports to analytics each time the search is opened, with the edition if the search is limited to one. */
export function useVisitReport(publicationIdentifier?: PublicationIdentifier) {
  const isFocused = useIsFocused()
  const report = useEffectEvent(() =>
    reportEvent(EAnalyticsEvent.OPENED_SEARCH, publicationIdentifier && {publicationIdentifier}),
  )
  useEffect(() => {
    if (isFocused) report()
  }, [isFocused])
}

export function reportOpening(article: FoundArticle, query: string) {
  const {contentId, publicationId, publicationPageId, contentPackageId, contentReference} = article
  const state = Store.getState<WithPublicationLists>()
  const publicationMetadata = state && selectPublicationById(state, String(publicationId))
  const articleIds = {contentId, publicationId, publicationPageId, contentPackageId, contentReference}
  reportEvent(EAnalyticsEvent.CLICKED_SEARCH_ARTICLE, {...articleIds, publicationMetadata, query})
}
