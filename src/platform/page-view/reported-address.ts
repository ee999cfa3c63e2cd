import {STORED_FILES_PATH} from '#/platform/stored-files-service'

/** The address of a framed page as phones tell it: stored files by their place on the device. */
export function reportedAddress(href: string) {
  const {origin, pathname, hash} = new URL(href)
  const isStored = origin === window.location.origin && pathname.startsWith(`${STORED_FILES_PATH}/`)
  return isStored ? `file://${decodeURIComponent(pathname.slice(STORED_FILES_PATH.length))}${hash}` : href
}
