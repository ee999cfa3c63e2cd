import {beforeEach, expect, test, vi} from 'vitest'

import {errorToLoggingPayload, getPublicError, TError} from '#/backend/errors/coded-error'
import {ErrorCodes} from '#/backend/errors/error-alerts'
import {receiveEvents} from '#/core/events/report-event'
import {stringifyError} from '#/core/failures/stringify-error'
import {alertQueue} from '#/platform/alert-queue'
import {setAppState} from '#/platform/app-state.node'

const events = vi.fn()
const shownMessages = () => alertQueue.getAll().map(({message}) => message)

beforeEach(() => {
  setAppState('active')
  for (const alert of alertQueue.getAll()) alertQueue.press(alert, {text: ''})
  events.mockClear()
  receiveEvents(events)
})

test.each([
  [new TError('E10001'), 'E10001: Region selection: region is unavailable ', 'E10001'],
  [new TError('E15001', 'no text'), 'E15001:  [no text]', 'E15001'],
  [new TError('D05001', new Error('timeout')), 'D05001: ApiManager call: Failed [Error: timeout]', 'timeout'],
  [new TError('D05001', new Error('')), 'D05001: ApiManager call: Failed [Error]', 'D05001'],
  [
    new TError('E03005', new TError('D04001')),
    'E03005: Publication Download: GetDownloadCredentials Failed [D04001: GetDownloadCredentials call: Failed ]',
    'D04001',
  ],
])('converts an error to a string with its code, its log text and the wrapped error: %s', (error, text, message) => {
  expect(stringifyError(error)).toBe(text)
  expect(error.message).toBe(message)
})

test('wraps only errors without a public code', () => {
  const known = new TError('E09001')
  expect(getPublicError(known, 'E01001')).toBe(known)
  const developers = new TError('D05001')
  expect(getPublicError(developers, 'E01001')).toMatchObject({code: 'E01001', error: developers})
})

test("logs an error with its custom message, its code and the caller's label", () => {
  expect(errorToLoggingPayload(new TError('E01008', undefined, 'Renew first'), 'handler')).toEqual({
    message: 'Renew first',
    stackTrace: 'handler',
    code: 'E01008',
  })
  expect(errorToLoggingPayload('plain', 'handler')).toEqual({message: 'plain', stackTrace: 'handler'})
})

test('shows alerts only for errors with public codes', () => {
  new TError('D05001').withAlert()
  expect(shownMessages()).toEqual([])
  new TError('E10001', undefined, '').withAlert([{text: 'Close'}])
  new TError('E10001', undefined, 'The backend says no').withAlert()
  expect(shownMessages()).toEqual([expect.stringMatching(/\w+ \w+/), 'The backend says no'])
  expect(events.mock.calls.map(([event, {code}]) => [event, code])).toEqual([
    ['ERROR_ALERT_SHOWN', 'E10001'],
    ['ERROR_ALERT_SHOWN', 'E10001'],
  ])
})

test('shows at most five delayed error alerts when the app becomes active again', () => {
  setAppState('background')
  for (const number of [1, 2, 3, 4, 5, 6]) ErrorCodes.codeAlert('E10001', undefined, `${number}`)
  setAppState('inactive')
  expect([shownMessages(), events.mock.calls]).toEqual([[], []])
  setAppState('active')
  expect(shownMessages()).toEqual(['2', '3', '4', '5', '6'])
  setAppState('active')
  expect(shownMessages()).toHaveLength(5)
})
