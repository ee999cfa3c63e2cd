import {JSExceptionHandler} from '#/core/crash'
import {FileLog} from '#/core/file-log/file-log'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {handleLogToOrbel} from './page-logs'
import {describeMessage} from './page-messages'

type Handler = (message: ExternalWebContentMessage, moduleKey: string, sourceUrl: string) => unknown

const handlers = new Map<string, Handler>([['LOG_TO_ORBEL', handleLogToOrbel]])

/** Adds what answers messages of these types. */
export const registerMessageHandlers = (more: Record<string, Handler>) =>
  Object.entries(more).forEach(([type, handler]) => handlers.set(type, handler))

/** Gives a message of a page to the one who handles its type. */
export function handleExternalWebContentMessage(sourceUrl: string, message: ExternalWebContentMessage, moduleKey: string) {
  const handler = handlers.get(message.type)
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
