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

interface SharedContent {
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
  const {url, title, message, image} = payload as SharedContent
  const eventParameters = {url, title, message, origin: ESharingOrigin.LIVE_NEWS, publicationMetadata: {}}
  const sendResult = (result: string) => ExternalWebContentWebViewService.sendArticleSharingToWebview(result, id, moduleKey)
  reportEvent(EAnalyticsEvent.CLICKED_SOCIAL_SHARING, eventParameters)
  if (!url) return sendResult(EExternalWebContentArticleSharing.ERROR)

  sendResult(EExternalWebContentArticleSharing.SUCCESS)
  try {
    const {success, activityType} = await openNativeSharingDialog(url, title, message, image)
    if (success) reportEvent(EAnalyticsEvent.SOCIAL_SHARING_COMPLETED, {...eventParameters, activityType})
    else FileLog.log('Sharing dismissed', eventParameters)
  } catch (error) {
    FileLog.error('Error while sharing', eventParameters, error)
  }
}
