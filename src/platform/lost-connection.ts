/** Numbers of the network errors of iOS: no answer in time, no host to be found or reached, no connection, none by mobile data. */
const IOS = /NSURLErrorDomain Code=-10(01|03|04|05|06|09|18|20)\b/
const ANDROID = /unable to resolve host|failed to connect to|\btimeout\b/i

/** A call that got no answer, in the words of phones and browsers. */
const CALL = /Network request failed|Failed to fetch/

const isLostTransfer = (reason: string) => IOS.test(reason) || ANDROID.test(reason)

export const isLostConnection = (error: unknown) => isLostTransfer(String(error)) || CALL.test(String(error))

/** Every system has words of its own for a lost connection. Here they become the same ones. */
export const sayLostConnection = (error: unknown) =>
  isLostTransfer(String(error)) ? new Error('The network connection was lost', {cause: error}) : error
