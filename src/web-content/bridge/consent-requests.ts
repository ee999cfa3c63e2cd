import {CMPManager} from '#/advertising/consent/cmp-manager'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {createMessage} from './create-messages'
import {ExternalWebContentWebViewService} from './web-view-service'

const sendResponse = (
  type: string,
  {id: requestId}: ExternalWebContentMessage,
  message: 'SUCCESS' | 'ERROR',
  moduleKey: string,
) => ExternalWebContentWebViewService.sendMessageToWebview(createMessage(type, {requestId, message}), moduleKey)

/** Opens the consent dialog and reports the result to the page. */
export const handleShowCmpRequest = (message: ExternalWebContentMessage, moduleKey: string) =>
  CMPManager.getInstance().openConsent(
    () => sendResponse('SHOW_CMP_RESPONSE', message, 'ERROR', moduleKey),
    () => sendResponse('SHOW_CMP_RESPONSE', message, 'SUCCESS', moduleKey),
  )

/** Makes all analytics engines check the user's consent again, which the consent management platform (CMP) stores. */
export function handleRefreshCmpRequest(message: ExternalWebContentMessage, moduleKey: string) {
  try {
    CMPManager.getInstance().refresh()
    sendResponse('REFRESH_CMP_RESPONSE', message, 'SUCCESS', moduleKey)
  } catch {
    sendResponse('REFRESH_CMP_RESPONSE', message, 'ERROR', moduleKey)
  }
}
