import {expect, test} from 'vitest'

import {normalizeConnectionError} from './lost-connection'

test.each([
  ['Unable to download file: Error Domain=NSURLErrorDomain Code=-1009 "The Internet connection appears to be offline."', true],
  ['Unable to download file: Error Domain=NSURLErrorDomain Code=-1005 "Die Netzwerkverbindung wurde unterbrochen."', true],
  ['Unable to download file: Error Domain=NSURLErrorDomain Code=-1100 "The requested URL was not found on this server."', false],
  ['Unable to resolve host "content.example": No address associated with hostname', true],
  ['Unable to download file: Error Domain=NSURLErrorDomain Code=-1001 "The request timed out."', true],
  ['failed to connect to content.example/10.0.0.1 (port 443) from /10.0.0.2 (port 40112) after 60000ms', true],
  ['timeout', true],
  ['No space left on device', false],
])('the error "%s" means a lost connection: %s', (message, isLost) => {
  const error = new Error(message)
  const normalizedError = normalizeConnectionError(error) as Error
  expect(normalizedError.message).toBe(isLost ? 'The network connection was lost' : message)
})
