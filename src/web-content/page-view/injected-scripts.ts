import {orbelAppMessageReceiverScript} from './receiver-script'

const ZOOM_LOCK = `(function () {
  var meta = document.createElement('meta');
  meta.name = 'viewport';
  meta.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=0';
  (document.head || document.documentElement).appendChild(meta);
})();`

/** Run before a page's content and once more after it has loaded. */
export function createInjectedScript(script: string | undefined, disableZoom: boolean) {
  const parts = [disableZoom && ZOOM_LOCK, script].filter(Boolean)
  return orbelAppMessageReceiverScript + parts.join('\n')
}

export const createReplacementScript = (url: string) => {
  const text = JSON.stringify(url)
  return `if (window.location.href !== ${text}) window.location.replace(${text}); true;`
}
