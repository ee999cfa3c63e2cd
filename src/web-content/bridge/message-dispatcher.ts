import {JSExceptionHandler} from '#/core/failures/crash'
import {FileLog} from '#/core/file-log/file-log'
import {createRegistry} from '#/core/seam'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {describeMessage} from './page-messages'

export type MessageHandler = (message: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) => unknown

/** What answers messages of hosted pages, by message type. */
export const messageHandlers = createRegistry<Record<string, MessageHandler>>('messageHandlers')

const findHandler = (type: string) => messageHandlers().find(handlers => Object.hasOwn(handlers, type))?.[type]

/** Gives a message of a page to the one who handles its type. */
export function handleExternalWebContentMessage(sourceUrl: string, message: ExternalWebContentMessage, moduleKey: string) {
  const handler = findHandler(message.type)
  if (handler) return void run(() => handler(message, moduleKey, sourceUrl))
  FileLog.warning('ExternalWebContent component received invalid message - unknown type', {
    moduleKey,
    ...describeMessage(message),
  })
}

/** A message that its handler can't cope with costs nobody but the page. */
async function run(handle: () => unknown) {
  try {
    await handle()
  } catch (error) {
    JSExceptionHandler(error)
  }
}
