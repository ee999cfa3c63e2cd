import type {DownloadCredentials, FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import {SessionManager} from '#/backend/session/session-manager'
import {takeCookies} from '#/platform/own-cookies'

/** What the backend handed out for the edition being downloaded; one edition at a time. */
let downloadId: number | undefined
let patterns: FileAddressPatterns | undefined
let cookies = ''

export const getDownloadId = () => downloadId
export const resetDownloadId = () => void startAuthorisation()

let authorisations = 0

/** Forgets the earlier authorisation; a late answer to it changes nothing any more. */
export function startAuthorisation() {
  const number = ++authorisations
  downloadId = undefined
  return {keep: (id: number) => void (number === authorisations && (downloadId = id))}
}

/** Address patterns of the latest credentials; absent before the first. */
export const getFileAddressPatterns = () => patterns

/** The latest cookies as the content storage wants them in a "Cookie" header. */
export const getCookies = () => cookies
export function setCookies(list: string[]) {
  cookies = list.map(cookie => `${cookie};`).join('')
  takeCookies(list)
}

/** Cookies go no further than this file, the headers of file requests and the browser's own cookies. */
export function keepCredentials({cookies: list, ...rest}: DownloadCredentials) {
  setCookies(list)
  patterns = rest
  return rest
}

SessionManager.onReset(resetDownloadId)
