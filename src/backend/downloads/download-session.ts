import type {DownloadCredentials, FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import {SessionManager} from '#/backend/session/session-manager'
import {storeCookies} from '#/platform/cookies'

/** Data from the backend for the current download. Only one edition is downloaded at a time. */
let downloadId: number | undefined
let patterns: FileAddressPatterns | undefined
let cookies = ''

export const getDownloadId = () => downloadId
export const resetDownloadId = () => void startAuthorisation()

let authorisations = 0

/**
 * Discards the current download id and starts a new authorisation. The returned `keep` stores the new id, unless another
 * authorisation has started in the meantime.
 */
export function startAuthorisation() {
  const number = ++authorisations
  downloadId = undefined
  return {keep: (id: number) => void (number === authorisations && (downloadId = id))}
}

/** URL patterns from the latest credentials. Undefined before the first ones are received. */
export const getFileAddressPatterns = () => patterns

/** The latest cookies in the format of the "Cookie" header. */
export const getCookies = () => cookies
export function setCookies(list: string[]) {
  cookies = list.map(cookie => `${cookie};`).join('')
  storeCookies(list)
}

/** Stores the credentials for file requests. Returns them without the cookies, because these are secret. */
export function storeCredentials({cookies: list, ...rest}: DownloadCredentials) {
  setCookies(list)
  patterns = rest
  return rest
}

SessionManager.onReset(resetDownloadId)
