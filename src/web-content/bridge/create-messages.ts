import type {InternalToken} from '#/backend/user/user-info-state'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

export const VERSION = '1.0'

const generateUuid = () => `_${Math.random().toString(36).slice(2, 11)}`

const createDefaultMessageProperties = () => ({timestamp: Date.now(), id: generateUuid(), version: VERSION})

export const createMessage = <Payload>(type: string, payload: Payload): ExternalWebContentMessage<Payload> => ({
  ...createDefaultMessageProperties(),
  type,
  payload,
})

/** Pages can request a token with two message types, and expect a different response type for each. */
export const createResponseTokenMessage = (
  requestType: string,
  internalToken: InternalToken | undefined,
  message: string,
  requestId: string,
  tokenName?: string,
) =>
  createMessage(requestType === 'REQUEST_TOKEN' ? 'RESPONSE_TOKEN' : 'TOKEN_RESPONSE', {
    type: internalToken?.tokenName ?? tokenName ?? null,
    token: internalToken?.token ?? null,
    expiresIn: internalToken?.expiresInSeconds ?? null,
    message,
    requestId,
  })

export const createWebviewNotInViewMessage = (requestId: string) => createMessage('WEBVIEW_NOT_IN_VIEW', {requestId})

export const createArticleSharingMessage = (message: string, requestId: string) =>
  createMessage('RESPONSE_DISPLAY_SHARING_DIALOG', {message, requestId})

export const createUserInformationMessage = (value: unknown, requestId: string) =>
  createMessage('USER_INFORMATION_RESPONSE', {requestId, message: 'SUCCESS', value})
