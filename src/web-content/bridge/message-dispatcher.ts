import {createRegistry} from '#/core/extension-points'
import {JSExceptionHandler} from '#/core/failures/crash'
import {FileLog} from '#/core/file-log/file-log'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {describeMessage} from './page-messages'

export type MessageHandler = (message: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) => unknown

/** The handlers for messages from web pages in the app, by message type. */
export const messageHandlers = createRegistry<Record<string, MessageHandler>>('messageHandlers')

const findHandler = (type: string) => messageHandlers().find(handlers => Object.hasOwn(handlers, type))?.[type]

/** Passes a message from a page to the handler of its type. */
export function handleExternalWebContentMessage(sourceUrl: string, message: ExternalWebContentMessage, moduleKey: string) {
  const handler = findHandler(message.type)
  if (handler) return void runAndLogErrors(() => handler(message, moduleKey, sourceUrl))
  FileLog.warning('ExternalWebContent component received invalid message - unknown type', {
    moduleKey,
    ...describeMessage(message),
  })
}

/** Handles a message from a web page. If this fails, the error is only logged. */
async function runAndLogErrors(handleMessage: () => unknown) {
  try {
    await handleMessage()
  } catch (error) {
    JSExceptionHandler(error)
  }
}
