/** iOS error codes for timeouts, unknown or unreachable hosts, missing connections and disabled mobile data. */
const IOS_LOST_CONNECTION = /NSURLErrorDomain Code=-10(01|03|04|05|06|09|18|20)\b/
const ANDROID_LOST_CONNECTION = /unable to resolve host|failed to connect to|\btimeout\b/i

/** Errors of `fetch` on phones and in browsers if no response is received. */
const FETCH_FAILURE = /Network request failed|Failed to fetch/

const isLostConnectionOnPhone = (message: string) => IOS_LOST_CONNECTION.test(message) || ANDROID_LOST_CONNECTION.test(message)

export const isLostConnection = (error: unknown) => {
  const message = String(error)
  return isLostConnectionOnPhone(message) || FETCH_FAILURE.test(message)
}

/** Android and iOS have different messages for a lost connection. This replaces them with the same error. */
export const normalizeConnectionError = (error: unknown) =>
  isLostConnectionOnPhone(String(error)) ? new Error('The network connection was lost', {cause: error}) : error
