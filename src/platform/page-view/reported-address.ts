import {STORED_FILES_PATH} from '#/platform/stored-files-service'

/** Converts the address of a framed page to the address that phones report. Stored files get `file://` addresses. */
export function reportedAddress(href: string) {
  const {origin, pathname, hash} = new URL(href)
  const isStored = origin === window.location.origin && pathname.startsWith(`${STORED_FILES_PATH}/`)
  return isStored ? `file://${decodeURIComponent(pathname.slice(STORED_FILES_PATH.length))}${hash}` : href
}
