import {createUuid} from '#/platform/uuid'
import {VERSION} from '#/web-content/bridge/envelopes'
import {createContextMessageScript, createContextScript} from '#/web-content/module/module-script'
import type {WebviewContext} from '#/web-content/page-context/page-context.types'

/** The scripts that give a page its new context, and tell it that there is one. */
export function createContextUpdates(context: WebviewContext, address: string) {
  const envelope = {type: 'ORBELAPPSDK_CONTEXT_UPDATE', id: createUuid(), timestamp: Date.now(), version: VERSION}
  return [createContextScript(context, address), createContextMessageScript(context, address, envelope)]
}
