import {getUserSystemInfoValue, SYSTEM_INFORMATION} from '#/backend/user/user-info-store'
import {FileLog} from '#/core/file-log/file-log'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {createMessage} from '#/web-content/bridge/create-messages'
import {validateSharedStorageMessage} from '#/web-content/bridge/message-checks'
import type {MessageHandler} from '#/web-content/bridge/message-dispatcher'
import {describeMessage} from '#/web-content/bridge/page-messages'
import * as responses from '#/web-content/bridge/responses'
import {ExternalWebContentWebViewService} from '#/web-content/bridge/web-view-service'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {runInOrder, WebViewSharedStorage} from './shared-storage'
import {getStorageUsage, hasAvailableSpace} from './storage-space'
import {isValidKey} from './value-files'
import {isValidPayload} from './value-payload'

type ResponseCreator = (message: ExternalWebContentMessage) => Promise<object>

/**
 * Runs the handler and sends its result or its error to the page. If the web view has navigated to another site in the meantime,
 * the response is dropped.
 */
const createStorageHandler =
  (responseType: string, createResponse: ResponseCreator): MessageHandler =>
  async (message, moduleKey, sourceUrl) => {
    const validationError = validateSharedStorageMessage(message)
    const payload =
      validationError ?? (await runInOrder(() => createResponse(message)).catch(createErrorHandler(message, moduleKey)))
    ExternalWebContentWebViewService.sendMessageToWebview(createMessage(responseType, payload), moduleKey, sourceUrl)
  }

/** Returns a function that logs an error and returns the error response. */
const createErrorHandler = (message: ExternalWebContentMessage, moduleKey: string) => (error: unknown) => {
  const logMessage = 'OnDeviceWebappMessageFactory error while handling request'
  const details = {module: moduleKey, message: describeMessage(message)}
  WebviewLogger.warn({action: 'UNEXPECTED_ERROR', message: logMessage, error: errorToLogEntry(error, {debug: details})})
  FileLog.warning(logMessage, details, error)
  return responses.unknownErrorResponse(message.id)
}

export const handleListKeysRequestMessage = createStorageHandler('LIST_KEYS_RESPONSE', async ({id}) => ({
  ...responses.genericSuccessResponse(id),
  all_keys: await WebViewSharedStorage.listKeys(),
  metadata: await getStorageUsage(),
}))

export const handleGetValueRequestMessage = createStorageHandler('GET_VALUE_RESPONSE', async ({id, payload}) => {
  const {key} = payload as {key: string}
  const success = responses.genericSuccessResponse(id)
  // Under this key, pages read data from the app, not a stored value.
  if (key === SYSTEM_INFORMATION) return {...success, value: getUserSystemInfoValue()}
  const value = isValidKey(key) ? await WebViewSharedStorage.getValue(key) : undefined
  if (value === undefined || value === null) return responses.noSuchKeyResponse(id)
  return {...success, value, attributes: await WebViewSharedStorage.getAttributes(key)}
})

export const handleSetValueRequestMessage = createStorageHandler('SET_VALUE_RESPONSE', async ({id, payload}) => {
  if ((payload as {key?: unknown}).key === SYSTEM_INFORMATION) return responses.readOnlyKeyResponse(id)
  if (!isValidPayload(payload) || !isValidKey(payload.key)) return responses.invalidPayloadResponse(id)
  if (!(await hasAvailableSpace(payload))) return responses.storageLimitExceededResponse(id)
  await WebViewSharedStorage.setValue(payload)
  return {...responses.genericSuccessResponse(id), metadata: await getStorageUsage()}
})

export const handleRemoveValuesRequestMessage = createStorageHandler('REMOVE_VALUES_RESPONSE', async ({id, payload}) => {
  const {keys} = payload as {keys: string[]}
  if (!Array.isArray(keys)) throw new Error('The keys are not an array')
  await WebViewSharedStorage.removeValues(keys.map(String))
  return responses.genericSuccessResponse(id)
})
