import {openNativeSharingDialog, type SharedImage} from '#/articles/sharing/share-address'
import {ESharingOrigin} from '#/articles/sharing/sharing-origins'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {ExternalWebContentWebViewService} from './web-view-service'

/** The result of a share request, as sent to the web page. */
export enum EExternalWebContentArticleSharing {
  SUCCESS = 'SUCCESS',
  ERROR = 'ERROR',
}

interface Shared {
  url?: string
  title?: string
  message?: string
  image?: SharedImage
}

/**
 * Opens the share sheet with the content that a page sends. The response reports only that the sheet opens, not whether the user
 * shares something.
 */
export async function handleDisplaySharingDialogMessage({id, payload}: ExternalWebContentMessage, moduleKey: string) {
  const {url, title, message, image} = payload as Shared
  const facts = {url, title, message, origin: ESharingOrigin.LIVE_NEWS, publicationMetadata: {}}
  const answer = (word: string) => ExternalWebContentWebViewService.sendArticleSharingToWebview(word, id, moduleKey)
  reportEvent(EAnalyticsEvent.CLICKED_SOCIAL_SHARING, facts)
  if (!url) return answer(EExternalWebContentArticleSharing.ERROR)

  answer(EExternalWebContentArticleSharing.SUCCESS)
  try {
    const {success, activityType} = await openNativeSharingDialog(url, title, message, image)
    if (success) reportEvent(EAnalyticsEvent.SOCIAL_SHARING_COMPLETED, {...facts, activityType})
    else FileLog.log('Sharing dismissed', facts)
  } catch (error) {
    FileLog.error('Error while sharing', facts, error)
  }
}
