import {expect, test} from 'vitest'

import {describeFailure} from '#/backend/articles/marker-failures'
import {TransportError} from '#/backend/requests/transport-error'

import {getListMessage} from './list-message'

const reader = {hasInternet: true, isLoggedIn: true}
const problem = (status: number, detail: string) =>
  describeFailure(new TransportError('', status, {type: '', title: '', status, detail, traceId: '', orbelErrorCode: ''}))

test.each([
  ['off line with a list', {...reader, hasInternet: false, count: 3}, undefined],
  ['off line without one', {...reader, hasInternet: false}, /offline/],
  ['not yet known to be on line', {isLoggedIn: true}, /offline/],
  ['a guest', {...reader, isLoggedIn: false, count: 3}, /not logged-in/],
  ['before the first page', reader, undefined],
  ['nothing saved', {...reader, count: 0}, /don't have saved articles yet/],
  ['no answer', {...reader, error: describeFailure(new TransportError('', 500))}, /could not retrieve/],
  ['an ended session', {...reader, error: problem(403, 'Authentication-SessionExpired')}, /log in again/],
  ['an unknown reason', {...reader, error: problem(401, 'Moon')}, /Please try again/],
  ['an unknown status', {...reader, error: problem(409, 'Moon')}, /Please try again/],
])('%s', (_case, situation, text) => {
  const description = getListMessage(situation)?.description
  if (text) expect(description).toMatch(text)
  else expect(description).toBeUndefined()
})
