import * as storage from '#/web-content/page-storage/storage-requests'

import {isAuthorizedWebappSource} from './allow-list'
import {handleRefreshCmpRequest, handleShowCmpRequest} from './consent-requests'
import {createMessage} from './create-messages'
import {handleLoginRequest} from './login-request'
import type {MessageHandler} from './message-dispatcher'
import type {requestTypes} from './request-types'
import {notAuthorizedMessageResponse} from './responses'
import {handleDisplaySharingDialogMessage} from './sharing-request'
import {handleRequestTokenMessage} from './token-request'
import {ExternalWebContentWebViewService as service} from './web-view-service'

/** Accepts a message only from the publisher's own pages. Other pages receive an error response. */
const forOwnPages =
  (handle: MessageHandler, refuse: MessageHandler): MessageHandler =>
  (...message) =>
    isAuthorizedWebappSource(message[2]) ? handle(...message) : refuse(...message)

const refusingWith =
  (type: string): MessageHandler =>
  ({id}, moduleKey) =>
    service.sendMessageToWebview(createMessage(type, notAuthorizedMessageResponse(id)), moduleKey)

const refuseToken: MessageHandler = ({type, id, payload}, moduleKey) => {
  const name = (payload as {type?: string} | null)?.type
  service.sendErrorResponseTokenToWebview(type, 'NOT_AUTHORISED', id, name, moduleKey)
}

const handleToken = forOwnPages(handleRequestTokenMessage, refuseToken)

export const pageRequests: Record<(typeof requestTypes)[number], MessageHandler> = {
  REQUEST_TOKEN: handleToken,
  TOKEN_REQUEST: handleToken,
  LOGIN_REQUEST: forOwnPages(handleLoginRequest, refusingWith('LOGIN_RESPONSE')),
  LIST_KEYS_REQUEST: forOwnPages(storage.handleListKeysRequestMessage, refusingWith('LIST_KEYS_RESPONSE')),
  GET_VALUE_REQUEST: forOwnPages(storage.handleGetValueRequestMessage, refusingWith('GET_VALUE_RESPONSE')),
  SET_VALUE_REQUEST: forOwnPages(storage.handleSetValueRequestMessage, refusingWith('SET_VALUE_RESPONSE')),
  REMOVE_VALUES_REQUEST: forOwnPages(storage.handleRemoveValuesRequestMessage, refusingWith('REMOVE_VALUES_RESPONSE')),
  DISPLAY_SHARING_DIALOG: handleDisplaySharingDialogMessage,
  SHOW_CMP_REQUEST: handleShowCmpRequest,
  REFRESH_CMP_REQUEST: handleRefreshCmpRequest,
}
