import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import {openNativeSharingDialog} from '#/articles/sharing/share-address'
import {createSharingUrl} from '#/articles/sharing/share-link'
import {ESharingOrigin} from '#/articles/sharing/sharing-origins'
import {selectShareUrl} from '#/backend/user/user-selectors'
import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {selectNow} from '#/downloads/state/select-now'

import {decodeAndSanitizeSharingField, readId} from './parse-message'

/**
 * Opens the share sheet for an article's URL when the article's page requests it. Without a configured URL template, does
 * nothing.
 */
export async function shareFromPage(data: Record<string, unknown>, id: PublicationIdentifier, page: WebViewPublicationPage) {
  const urlTemplate = selectNow(selectShareUrl)
  if (!urlTemplate) return
  const {publicationPageId, pageNumber, contentPackageId: cpId, publicationId: pubId} = page
  const title = decodeAndSanitizeSharingField(data.Title)
  const introduction = decodeAndSanitizeSharingField(data.Introduction)
  const contentId = readId(data.ContentId) || undefined
  const url = createSharingUrl(urlTemplate, {cpId, pubId, pageNumber, contentId, introduction, title, publicationPageId})

  const report = (event: EAnalyticsEvent) => {
    const {getFullPagesInViewEvent: addPageDetails} = publicationAnalyticsEnricher(id)
    const pages = {publicationPageIds: [publicationPageId]}
    reportEvent(addPageDetails(event, pages, {origin: ESharingOrigin.NEXTGEN, pageNumber}))
  }
  report(EAnalyticsEvent.CLICKED_SOCIAL_SHARING)
  const {success} = await openNativeSharingDialog(url, title, /* message */ title)
  if (success) report(EAnalyticsEvent.SOCIAL_SHARING_COMPLETED)
  else FileLog.log('Sharing dismissed')
}
