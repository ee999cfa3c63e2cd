/** Numbers of the network errors of iOS: no host to be found or reached, no connection, none while roaming or by mobile data. */
const IOS = /NSURLErrorDomain Code=-10(03|04|05|06|09|18|20)\b/
const ANDROID = /Unable to resolve host|Failed to connect to/

/** Every system has words of its own for a lost connection. Here they become the same ones. */
export const sayLostConnection = (error: unknown) => {
  const reason = String(error)
  return IOS.test(reason) || ANDROID.test(reason) ? new Error('The network connection was lost', {cause: error}) : error
}
