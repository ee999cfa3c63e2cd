import {openNativeSharingDialog} from '#/articles/sharing/share-address'
import {createSharingUrl} from '#/articles/sharing/share-link'
import {ESharingOrigin} from '#/articles/sharing/sharing-origins'
import {selectShareUrl} from '#/backend/user/user-selectors'
import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {FileLog} from '#/core/file-log/file-log'
import {selectNow} from '#/downloads/state/select-now'
import {reportPagesEvent} from '#/reader/edition/reading-report'

import {decodeAndSanitizeSharingField, readId} from './parse-message'

/** Shares an article's URL when the article's page requests it. Does nothing if no URL template is configured. */
export async function shareFromPage(data: Record<string, unknown>, id: PublicationIdentifier, page: WebViewPublicationPage) {
  const urlTemplate = selectNow(selectShareUrl)
  if (!urlTemplate) return
  const {publicationPageId, pageNumber, contentPackageId: cpId, publicationId: pubId} = page
  const title = decodeAndSanitizeSharingField(data.Title)
  const introduction = decodeAndSanitizeSharingField(data.Introduction)
  const contentId = readId(data.ContentId) || undefined
  const url = createSharingUrl(urlTemplate, {cpId, pubId, pageNumber, contentId, introduction, title, publicationPageId})

  const pages = {publicationPageIds: [publicationPageId]}
  const report = (event: EAnalyticsEvent) => reportPagesEvent(id, event, pages, {origin: ESharingOrigin.NEXTGEN, pageNumber})
  report(EAnalyticsEvent.CLICKED_SOCIAL_SHARING)
  const {success} = await openNativeSharingDialog(url, title, /* message */ title)
  if (success) report(EAnalyticsEvent.SOCIAL_SHARING_COMPLETED)
  else FileLog.log('Sharing dismissed')
}
