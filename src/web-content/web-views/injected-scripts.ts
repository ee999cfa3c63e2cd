import {createMessage} from '#/web-content/bridge/create-messages'

import {orbelAppMessageReceiverScript} from './receiver-script'

const ZOOM_LOCK = `(function () {
  var meta = document.createElement('meta');
  meta.name = 'viewport';
  meta.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=0';
  (document.head || document.documentElement).appendChild(meta);
})();`

/** Returns a script that runs before a page's content loads, and again after it has loaded. */
export function createInjectedScript(script: string | undefined, disableZoom: boolean) {
  const scripts = [disableZoom && ZOOM_LOCK, script].filter(Boolean)
  return orbelAppMessageReceiverScript + scripts.join('\n')
}

/**
 * Returns a script that clears the local storage and confirms this with a message. A page that is still loading can't run the
 * script, and sends no message.
 */
export const createClearingScript = () => {
  const message = JSON.stringify(createMessage('CLEARED_LOCAL_STORAGE', {}))
  return `window.localStorage.clear(); window.ReactNativeWebView.postMessage(${JSON.stringify(message)}); true;`
}

export const createReplacementScript = (url: string) => {
  const quotedUrl = JSON.stringify(url)
  return `if (window.location.href !== ${quotedUrl}) window.location.replace(${quotedUrl}); true;`
}
