import {fileAddress} from '#/platform/files'

/** A test for scripts: whether the page that runs it is of the same site as this address. */
export function isOnSiteOf(address: string) {
  // Where stored files are shown under addresses of the application's own site, so are their pages.
  const {protocol, host} = new URL(fileAddress(address), globalThis.location?.href)
  return `location.protocol + '//' + location.host === ${JSON.stringify(`${protocol}//${host}`)}`
}
