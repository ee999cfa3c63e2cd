import {toLoadableUrl} from '#/platform/files'

/** Returns a JavaScript expression that checks whether the page running it has the same origin as this URL. */
export function createSameOriginCheck(url: string) {
  // In a browser, stored files have URLs of the app's own origin.
  const {protocol, host} = new URL(toLoadableUrl(url), globalThis.location?.href)
  return `location.protocol + '//' + location.host === ${JSON.stringify(`${protocol}//${host}`)}`
}
