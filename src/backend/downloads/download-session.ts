import type {DownloadCredentials, FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import {SessionManager} from '#/backend/session/session-manager'
import {storeCookies} from '#/platform/cookies'

/** Data from the backend for the current download. Only one edition is downloaded at a time. */
let downloadId: number | undefined
let patterns: FileAddressPatterns | undefined
let cookies = ''

export const getDownloadId = () => downloadId
export const resetDownloadId = () => void startAuthorisation()

let latestAuthorisation = 0

/**
 * Discards the current download id and starts a new authorisation. The returned `storeDownloadId` stores the new id, unless
 * another authorisation has started in the meantime.
 */
export function startAuthorisation() {
  const authorisationNumber = ++latestAuthorisation
  downloadId = undefined
  return {
    storeDownloadId(id: number) {
      if (authorisationNumber === latestAuthorisation) downloadId = id
    },
  }
}

/** URL patterns from the latest credentials. Undefined before the first ones are received. */
export const getFileAddressPatterns = () => patterns

/** The latest cookies in the format of the "Cookie" header. */
export const getCookies = () => cookies
export function setCookies(newCookies: string[]) {
  cookies = newCookies.map(cookie => `${cookie};`).join('')
  storeCookies(newCookies)
}

/** Stores the credentials for file requests. Returns them without the cookies, because these are secret. */
export function storeCredentials({cookies: newCookies, ...newPatterns}: DownloadCredentials) {
  setCookies(newCookies)
  patterns = newPatterns
  return newPatterns
}

SessionManager.onReset(resetDownloadId)
