import {getUserSystemInfoValue, SYSTEM_INFORMATION} from '#/backend/user/user-info-store'
import {FileLog} from '#/core/file-log/file-log'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {createMessage} from '#/web-content/bridge/create-messages'
import {validateSharedStorageMessage} from '#/web-content/bridge/message-checks'
import type {MessageHandler} from '#/web-content/bridge/message-dispatcher'
import {describeMessage} from '#/web-content/bridge/page-messages'
import * as answers from '#/web-content/bridge/responses'
import {ExternalWebContentWebViewService} from '#/web-content/bridge/web-view-service'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {runInOrder, WebViewSharedStorage} from './shared-storage'
import {getStorageUsage, hasAvailableSpace} from './storage-space'
import {isValidPayload} from './value-payload'

type Answerer = (message: ExternalWebContentMessage) => Promise<object>

/**
 * Runs the handler and sends its result or its error to the page. If the web view has navigated to another site in the meantime,
 * the response is dropped.
 */
const answering =
  (type: string, answer: Answerer): MessageHandler =>
  async (message, moduleKey, sourceUrl) => {
    const payload =
      validateSharedStorageMessage(message) ?? (await runInOrder(() => answer(message)).catch(fail(message, moduleKey)))
    ExternalWebContentWebViewService.sendMessageToWebview(createMessage(type, payload), moduleKey, sourceUrl)
  }

const fail = (message: ExternalWebContentMessage, module: string) => (error: unknown) => {
  const [text, facts] = ['OnDeviceWebappMessageFactory error while handling request', {module, message: describeMessage(message)}]
  WebviewLogger.warn({action: 'UNEXPECTED_ERROR', message: text, error: errorToLogEntry(error, {debug: facts})})
  FileLog.warning(text, facts, error)
  return answers.unknownErrorResponse(message.id)
}

export const handleListKeysRequestMessage = answering('LIST_KEYS_RESPONSE', async ({id}) => ({
  ...answers.genericSuccessResponse(id),
  all_keys: await WebViewSharedStorage.listKeys(),
  metadata: await getStorageUsage(),
}))

export const handleGetValueRequestMessage = answering('GET_VALUE_RESPONSE', async ({id, payload}) => {
  const {key} = payload as {key: string}
  const success = answers.genericSuccessResponse(id)
  if (key === SYSTEM_INFORMATION) return {...success, value: getUserSystemInfoValue()}
  const value = key.includes('/') ? undefined : await WebViewSharedStorage.getValue(key)
  if (value === undefined || value === null) return answers.noSuchKeyResponse(id)
  return {...success, value, attributes: await WebViewSharedStorage.getAttributes(key)}
})

export const handleSetValueRequestMessage = answering('SET_VALUE_RESPONSE', async ({id, payload}) => {
  if ((payload as {key?: unknown}).key === SYSTEM_INFORMATION) return answers.readOnlyKeyResponse(id)
  if (!isValidPayload(payload) || payload.key.includes('/')) return answers.invalidPayloadResponse(id)
  if (!(await hasAvailableSpace(payload))) return answers.storageLimitExceededResponse(id)
  await WebViewSharedStorage.setValue(payload)
  return {...answers.genericSuccessResponse(id), metadata: await getStorageUsage()}
})

export const handleRemoveValuesRequestMessage = answering('REMOVE_VALUES_RESPONSE', async ({id, payload}) => {
  const {keys} = payload as {keys: string[]}
  if (!Array.isArray(keys)) throw new Error('The keys are not an array')
  await WebViewSharedStorage.removeValues(keys.map(String))
  return answers.genericSuccessResponse(id)
})
