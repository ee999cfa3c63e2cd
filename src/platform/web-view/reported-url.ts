import {STORED_FILES_PATH} from '#/platform/stored-files-service'

export const isSameOrigin = (address: string) => new URL(address, window.location.href).origin === window.location.origin

/**
 * Converts the URL of a page in an iframe to the URL that a web view on a phone would report: a `file://` URI if the page is a
 * stored file.
 */
export function getReportedUrl(href: string) {
  const {origin, pathname, hash} = new URL(href)
  const isStored = origin === window.location.origin && pathname.startsWith(`${STORED_FILES_PATH}/`)
  return isStored ? `file://${decodeURIComponent(pathname.slice(STORED_FILES_PATH.length))}${hash}` : href
}
