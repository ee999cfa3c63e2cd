import {fileAddress} from '#/platform/files'

/** Returns a JavaScript expression that checks whether the page running it is on the same site as this address. */
export function isOnSiteOf(address: string) {
  // In a browser, stored files have addresses of the app's own site.
  const {protocol, host} = new URL(fileAddress(address), globalThis.location?.href)
  return `location.protocol + '//' + location.host === ${JSON.stringify(`${protocol}//${host}`)}`
}
