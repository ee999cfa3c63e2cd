/** iOS error codes for timeouts, unknown or unreachable hosts, missing connections and disabled mobile data. */
const IOS = /NSURLErrorDomain Code=-10(01|03|04|05|06|09|18|20)\b/
const ANDROID = /unable to resolve host|failed to connect to|\btimeout\b/i

/** Errors of `fetch` on phones and in browsers if no response is received. */
const CALL = /Network request failed|Failed to fetch/

const isLostTransfer = (reason: string) => IOS.test(reason) || ANDROID.test(reason)

export const isLostConnection = (error: unknown) => isLostTransfer(String(error)) || CALL.test(String(error))

/** Android and iOS have different messages for a lost connection. This replaces them with the same error. */
export const normalizeConnectionError = (error: unknown) =>
  isLostTransfer(String(error)) ? new Error('The network connection was lost', {cause: error}) : error
