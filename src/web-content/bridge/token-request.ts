import type {ErrorCode} from '#/backend/errors/catalogue'
import {isTError} from '#/backend/errors/coded-error'
import {requireLogin} from '#/backend/login/start-login'
import {isStaleResponse} from '#/backend/requests/transport-error'
import {ERequestTokenState, ETokenResponseMessage} from '#/backend/login/token-enums'
import {fetchTokensStart, type TokenRequest} from '#/backend/user/user-info-actions'
import type {InternalToken} from '#/backend/user/user-info-state'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {isPartOfMore} from '#/core/navigation/modules'
import {navigate} from '#/core/navigation/navigation-service'
import {createAutomaticRequest, isSuperseded, type OpenRequest} from '#/core/navigation/open-request'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'
import type {ExternalWebContentMessage} from '#/web-content/message.types'
import {findModule, getTokenForResource} from '#/web-content/page-context/use-access-tokens'

import {createWebviewNotInViewMessage} from './create-messages'
import {ExternalWebContentWebViewService} from './web-view-service'

interface TokenRequestPayload {
  /** Name of the requested token. The backend may provide several tokens for one website. */
  type?: string
  state?: string
}

/** Temporary errors. The page can request the token again later. */
const temporaryErrors: Partial<Record<ErrorCode, string>> = {
  D06004: ETokenResponseMessage.SERVICE_ERROR,
  D06005: ETokenResponseMessage.HTTP_ERROR,
  D06006: ETokenResponseMessage.NO_INTERNET,
}

const LOGIN_REQUIRED: ErrorCode = 'D06003'
const TOKEN_REFUSED: ErrorCode = 'E09012'

const RESTART_DELAY_MILLIS = 500
const MIN_RESTART_INTERVAL_MILLIS = 60_000
let lastRestartMillis = -Infinity

/** Responds to a page's token request with an error, and logs it. If there is a `storedToken`, the page can still use that. */
function sendError(
  {type, id, payload}: ExternalWebContentMessage,
  errorMessage: string,
  moduleKey: string,
  storedToken?: InternalToken,
  recipientUrl?: string,
) {
  const tokenName = (payload as TokenRequestPayload).type
  ExternalWebContentWebViewService.sendErrorResponseTokenToWebview(
    type,
    errorMessage,
    id,
    tokenName,
    moduleKey,
    storedToken,
    recipientUrl,
  )
  WebviewLogger.error({action: 'WEBVIEW_LOG', error: {message: errorMessage, debug: {moduleKey}}})
}

/**
 * Sends an error response for a permanent error, and returns all modules (tabs with a website) to their home pages. This happens
 * after a short delay, so that the page can still receive the response. If the module was opened from the "More" menu, the user
 * returns to this menu.
 */
function sendPermanentError(
  message: ExternalWebContentMessage,
  errorMessage: string,
  moduleKey: string,
  openRequest: OpenRequest,
) {
  const route = findModule(moduleKey)?.screenRoute
  const isInMoreMenu = !!route && isPartOfMore(route)
  const hasOpenedOtherScreen = isSuperseded(openRequest)
  if (isInMoreMenu && !hasOpenedOtherScreen) navigate(EAppRouteName.MORE)
  sendError(message, errorMessage, moduleKey)
  // Without this limit, a page that requests a token while it loads would restart forever.
  if (Date.now() - lastRestartMillis < MIN_RESTART_INTERVAL_MILLIS) return
  lastRestartMillis = Date.now()
  setTimeout(useExternalWebContentSessionStore.getState().resetAllSessions, RESTART_DELAY_MILLIS)
}

/** Sends the requested token to the page. If this requires a login, the user is asked to log in first. */
export function handleRequestTokenMessage(message: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) {
  const {type: requestedTokenName, state: tokenState} = message.payload as TokenRequestPayload
  // Records which screens are open now, so that a late response doesn't cover or close a screen that the user opens later.
  const openRequest = createAutomaticRequest()
  const tokenResource = getTokenForResource(moduleKey)
  if (!tokenResource) return sendPermanentError(message, 'Token requested for unknown resource', moduleKey, openRequest)

  // `NEW` doesn't mean a new token. The page accepts the token that the app has stored, if it is still valid. In all other cases,
  // the token is fetched from the backend.
  const acceptsStoredToken = tokenState === ERequestTokenState.NEW
  const findRequestedToken = (tokens?: InternalToken[]) => tokens?.find(({tokenName}) => tokenName === requestedTokenName)
  const request: TokenRequest = {
    tokenResource,
    requestedTokenName,
    tryStoredTokensFirst: acceptsStoredToken,
    forceBackendToRefresh: tokenState === ERequestTokenState.FORCE_REFRESH,
    successCallback(tokens) {
      const token = findRequestedToken(tokens)
      if (!token) return sendPermanentError(message, ETokenResponseMessage.NO_SUCH_TOKEN, moduleKey, openRequest)
      const {type, id} = message
      ExternalWebContentWebViewService.sendResponseTokenToWebview(type, token, id, requestedTokenName, moduleKey, sourceUrl)
    },
    errorCallback(error, storedTokens) {
      const code = isTError(error) ? error.code : undefined
      if (code === LOGIN_REQUIRED) return askForLogin()
      if (code === TOKEN_REFUSED) return sendPermanentError(message, ETokenResponseMessage.NOT_AUTHORISED, moduleKey, openRequest)
      // The user or the newspaper has changed since the request.
      if (isStaleResponse(error)) return sendError(message, ETokenResponseMessage.NOT_AUTHENTICATED, moduleKey)
      const errorMessage = (code && temporaryErrors[code]) ?? ETokenResponseMessage.UNKNOWN_ERROR
      // If the backend answers with an HTTP error, the page still receives the stored token.
      sendError(message, errorMessage, moduleKey, findRequestedToken(storedTokens), sourceUrl)
    },
  }

  function askForLogin() {
    // Notifies the page that the login screen covers it.
    ExternalWebContentWebViewService.sendMessageToWebview(createWebviewNotInViewMessage(message.id), moduleKey)
    // Doesn't cover a screen that the user has opened since the request.
    if (!isSuperseded(openRequest)) requireLogin(fetchTokensStart({...request, tryStoredTokensFirst: false}))
  }

  void Store.dispatch(fetchTokensStart(request))
}
