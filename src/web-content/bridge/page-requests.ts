/*
 * Assigns a handler to each request type that a page can send, and checks the page's URL before
 * token, login and storage requests are handled. `allowOnlyOwnPages` passes the unchanged
 * arguments either to the handler or to a rejection, which answers with `NOT_AUTHORISED` and the
 * ID of the request.
 */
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
const allowOnlyOwnPages =
  (handle: MessageHandler, reject: MessageHandler): MessageHandler =>
  (message, moduleKey, sourceUrl) =>
    isAuthorizedWebappSource(sourceUrl) ? handle(message, moduleKey, sourceUrl) : reject(message, moduleKey, sourceUrl)

/**
 * The response type is passed in, because these rejections differ only in that.
 */
const createRejection =
  (responseType: string): MessageHandler =>
  ({id}, moduleKey) =>
    service.sendMessageToWebview(createMessage(responseType, notAuthorizedMessageResponse(id)), moduleKey)

/**
 * Token responses have their own format, which includes the token name. The service derives the
 * response type from `type`, so this works for both token request types.
 */
const rejectTokenRequest: MessageHandler = ({type, id, payload}, moduleKey) => {
  // A payload of `null` passes the message check. Without the optional access, the rejection would
  // throw and the page would get no response.
  const tokenName = (payload as {type?: string} | null)?.type
  service.sendErrorResponseTokenToWebview(type, 'NOT_AUTHORISED', id, tokenName, moduleKey)
}

const handleTokenRequest = allowOnlyOwnPages(handleRequestTokenMessage, rejectTokenRequest)

/**
 * The `Record` type makes the compiler report a request type that has no handler.
 */
export const pageRequests: Record<(typeof requestTypes)[number], MessageHandler> = {
  REQUEST_TOKEN: handleTokenRequest,
  TOKEN_REQUEST: handleTokenRequest,
  LOGIN_REQUEST: allowOnlyOwnPages(handleLoginRequest, createRejection('LOGIN_RESPONSE')),
  LIST_KEYS_REQUEST: allowOnlyOwnPages(storage.handleListKeysRequestMessage, createRejection('LIST_KEYS_RESPONSE')),
  GET_VALUE_REQUEST: allowOnlyOwnPages(storage.handleGetValueRequestMessage, createRejection('GET_VALUE_RESPONSE')),
  SET_VALUE_REQUEST: allowOnlyOwnPages(storage.handleSetValueRequestMessage, createRejection('SET_VALUE_RESPONSE')),
  REMOVE_VALUES_REQUEST: allowOnlyOwnPages(storage.handleRemoveValuesRequestMessage, createRejection('REMOVE_VALUES_RESPONSE')),
  DISPLAY_SHARING_DIALOG: handleDisplaySharingDialogMessage,
  SHOW_CMP_REQUEST: handleShowCmpRequest,
  REFRESH_CMP_REQUEST: handleRefreshCmpRequest,
}
