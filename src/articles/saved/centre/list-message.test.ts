import {expect, test} from 'vitest'

import {describeFailure} from '#/backend/articles/marker-failures'
import {TransportError} from '#/backend/requests/transport-error'

import {getListMessage} from './list-message'

const reader = {hasInternet: true, isLoggedIn: true}
const problem = (status: number, detail: string) =>
  describeFailure(new TransportError('', status, {type: '', title: '', status, detail, traceId: '', orbelErrorCode: ''}))

test.each([
  ['an offline device with a list', {...reader, hasInternet: false, count: 3}, undefined],
  ['an offline device without a list', {...reader, hasInternet: false}, /offline/, true],
  ['a device whose connection is unknown', {isLoggedIn: true}, /offline/, true],
  ['a guest', {...reader, isLoggedIn: false, count: 3}, /not logged-in/],
  ['a list that is being loaded', reader, undefined],
  ['an empty list', {...reader, count: 0}, /don't have saved articles yet/],
  ['a failed request', {...reader, error: describeFailure(new TransportError('', 500))}, /could not retrieve/, true],
  ['an expired session', {...reader, error: problem(403, 'Authentication-SessionExpired')}, /log in again/],
  ['an unknown reason', {...reader, error: problem(401, 'Moon')}, /Please try again/, true],
  ['an unknown status', {...reader, error: problem(409, 'Moon')}, /Please try again/, true],
])('chooses the message that replaces the list of saved articles: %s', (_case, situation, text, mayRetry = false) => {
  const {description, canRetry = false} = getListMessage(situation) ?? {}
  expect(canRetry).toBe(mayRetry)
  if (text) expect(description).toMatch(text)
  else expect(description).toBeUndefined()
})
