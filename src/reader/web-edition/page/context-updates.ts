import {ORBELAPPSDK_MESSAGE_RECEIVER} from '#/core/constants'
import {createUuid} from '#/platform/uuid'
import {VERSION} from '#/web-content/bridge/create-messages'
import {createContextScript} from '#/web-content/module/module-script'
import {createContextExpression} from '#/web-content/page-context/context-expression'
import type {WebviewContext} from '#/web-content/page-context/page-context.types'

/** Creates scripts that update the context in a page and notify the page's SDK. */
export function createContextUpdates(context: WebviewContext, url: string) {
  const envelope = {type: 'ORBELAPPSDK_CONTEXT_UPDATE', id: createUuid(), timestamp: Date.now(), version: VERSION}
  const message = `Object.assign(${JSON.stringify(envelope)}, {payload: ${createContextExpression(context, url)}})`
  const receiver = `window.${ORBELAPPSDK_MESSAGE_RECEIVER}`
  return [createContextScript(context, url), `if (${receiver}) ${receiver}(JSON.stringify(${message})); true;`]
}
