import {CMPManager} from '#/advertising/consent/cmp-manager'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {createMessage} from './create-messages'
import {ExternalWebContentWebViewService} from './web-view-service'

const answer = (type: string, {id: requestId}: ExternalWebContentMessage, message: 'SUCCESS' | 'ERROR', moduleKey: string) =>
  ExternalWebContentWebViewService.sendMessageToWebview(createMessage(type, {requestId, message}), moduleKey)

/** Opens the consent dialog and reports the result to the page. */
export const handleShowCmpRequest = (message: ExternalWebContentMessage, moduleKey: string) =>
  CMPManager.getInstance().openConsent(
    () => answer('SHOW_CMP_RESPONSE', message, 'ERROR', moduleKey),
    () => answer('SHOW_CMP_RESPONSE', message, 'SUCCESS', moduleKey),
  )

export function handleRefreshCmpRequest(message: ExternalWebContentMessage, moduleKey: string) {
  try {
    CMPManager.getInstance().refresh()
    answer('REFRESH_CMP_RESPONSE', message, 'SUCCESS', moduleKey)
  } catch {
    answer('REFRESH_CMP_RESPONSE', message, 'ERROR', moduleKey)
  }
}
