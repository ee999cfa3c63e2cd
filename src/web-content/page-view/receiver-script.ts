import {config} from '#/core/config/config'
import {DEFAULT_APP_MESSAGE_RECEIVER, ORBELAPPSDK_MESSAGE_RECEIVER} from '#/core/constants'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {isOnSiteOf} from './site-test'

const PATH = /^[\w$]+(\.[\w$]+)*$/

/**
 * Returns a script that defines a global function in the page. The function passes messages from the app to the page's own
 * handler.
 */
export function createReceiverScript(handler?: string) {
  if (!handler) return ''
  if (!PATH.test(handler)) throw new Error(`Invalid name of a page function: "${handler}"`)
  return `(function () {
  if (window.${DEFAULT_APP_MESSAGE_RECEIVER}) return;
  var has = function (find) { try { return typeof find() === 'function' } catch (_) { return false } };
  window.${DEFAULT_APP_MESSAGE_RECEIVER} = function (text) {
    if (has(function () { return window.${handler} })) return void window.${handler}(text);
    if (!has(function () { return ${handler} })) return console.warn('window.${handler} not found');
    ${handler}(text);
    console.warn('${handler} should be a globally scoped variable');
  };
})();
`
}

export const orbelAppMessageReceiverScript = createReceiverScript(
  config.externalWebContent.webviewHandleNativeMessageFunctionName,
)

const callReceiver = (name: string, text: string) => `if (typeof window.${name} === 'function') window.${name}(${text});`

/** Returns a script that calls each of the page's message receivers once. `text` is a JavaScript expression for the message. */
export const createDelivery = (text: string) => {
  const calls = [DEFAULT_APP_MESSAGE_RECEIVER, ORBELAPPSDK_MESSAGE_RECEIVER].map(name => callReceiver(name, text))
  return `(function () { ${calls.join(' ')} })(); true;`
}

/** If `address` is set, the script delivers the message only if the web view hasn't navigated to another site. */
export const createDeliveryScript = (message: ExternalWebContentMessage, address?: string) =>
  (address ? `if (${isOnSiteOf(address)}) ` : '') + createDelivery(`decodeURIComponent("${encodeURI(JSON.stringify(message))}")`)
