import {openIdConnectAuthentication} from '#/backend/login/start-login'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {createMessage} from './create-messages'
import {genericSuccessResponse, unknownErrorResponse} from './responses'
import {ExternalWebContentWebViewService} from './web-view-service'

function startLogin(prompt?: string) {
  if (selectLoggedIn(Store.getState<WithUserInfo>() ?? {})) return
  if (!config.externalAuth.signInEnabled) return navigate(EAppRouteName.LOGIN)
  void Store.dispatch(openIdConnectAuthentication(prompt === 'login' ? 'SIGN_IN' : 'SIGN_UP'))
}

/**
 * Starts the login that a page has requested. The response only confirms the start. When the user has signed in, the page
 * receives the new user data in a separate message.
 */
export function handleLoginRequest({id, payload}: ExternalWebContentMessage, moduleKey: string) {
  const sendResponse = (responsePayload: object) =>
    ExternalWebContentWebViewService.sendMessageToWebview(createMessage('LOGIN_RESPONSE', responsePayload), moduleKey)
  try {
    startLogin((payload as {prompt?: string} | null)?.prompt)
    sendResponse(genericSuccessResponse(id))
  } catch {
    sendResponse(unknownErrorResponse(id))
  }
}
