import {config} from '#/core/config/config'
import {DEFAULT_APP_MESSAGE_RECEIVER, ORBELAPPSDK_MESSAGE_RECEIVER} from '#/core/constants'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {createSameOriginCheck} from './same-origin-check'

const FUNCTION_PATH = /^[\w$]+(\.[\w$]+)*$/

/**
 * Returns a script that defines a global function in the page. The function passes messages from the app to the page's own
 * handler. Pages should declare their handler as a property of `window`, but it may also be a global `const` or `let`.
 * `isFunction` reads the handler inside `try`, because reading an undeclared variable throws an error.
 */
export function createReceiverScript(handlerName?: string) {
  if (!handlerName) return ''
  if (!FUNCTION_PATH.test(handlerName)) throw new Error(`Invalid name of a page function: "${handlerName}"`)
  return `(function () {
  if (window.${DEFAULT_APP_MESSAGE_RECEIVER}) return;
  var isFunction = function (getValue) { try { return typeof getValue() === 'function' } catch (_) { return false } };
  window.${DEFAULT_APP_MESSAGE_RECEIVER} = function (text) {
    if (isFunction(function () { return window.${handlerName} })) return void window.${handlerName}(text);
    if (!isFunction(function () { return ${handlerName} })) return console.warn('window.${handlerName} not found');
    ${handlerName}(text);
    console.warn('${handlerName} should be a globally scoped variable');
  };
})();
`
}

export const orbelAppMessageReceiverScript = createReceiverScript(
  config.externalWebContent.webviewHandleNativeMessageFunctionName,
)

const createReceiverCall = (name: string, messageExpression: string) =>
  `if (typeof window.${name} === 'function') window.${name}(${messageExpression});`

/** Returns a script that calls each of the page's message receivers once. `messageExpression` is JavaScript code. */
export const createDelivery = (messageExpression: string) => {
  const calls = [DEFAULT_APP_MESSAGE_RECEIVER, ORBELAPPSDK_MESSAGE_RECEIVER].map(name =>
    createReceiverCall(name, messageExpression),
  )
  return `(function () { ${calls.join(' ')} })(); true;`
}

/** If `recipientUrl` is set, the script delivers the message only if the web view hasn't navigated to another site. */
export function createDeliveryScript(message: ExternalWebContentMessage, recipientUrl?: string) {
  const delivery = createDelivery(`decodeURIComponent("${encodeURI(JSON.stringify(message))}")`)
  return recipientUrl ? `if (${createSameOriginCheck(recipientUrl)}) ${delivery}` : delivery
}
