/*
 * Checks which raw messages from a page reach a handler, and what the service sends to the page.
 * The mock `handled` stands in for the handlers of two message types, and a stub web view for the
 * module `news` collects the outgoing messages in `sent`. Both are reset before each test, which
 * also registers the view again after a test has cleared it.
 */
import {runInNewContext} from 'node:vm'

import {beforeEach, expect, test, vi} from 'vitest'

import {provide} from '#/core/extension-points'
import {messageHandlers} from '#/web-content/bridge/message-dispatcher'
import {ExternalWebContentWebViewService as service} from '#/web-content/bridge/web-view-service'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

const sent: ExternalWebContentMessage[] = []
const handled = vi.fn()
provide(messageHandlers, {SET_VALUE_REQUEST: handled, DISPLAY_SHARING_DIALOG: handled}).register()

const url = 'https://a.example/'
const envelope = {id: 'i', timestamp: 1, version: '2.0', type: 'SET_VALUE_REQUEST', payload: {}}

beforeEach(() => {
  sent.length = 0
  handled.mockClear()
  service.setWebViewRef({callWebviewFunction: (message: ExternalWebContentMessage) => sent.push(message)} as never, 'news')
})

// Only share requests may be URL-encoded, and they have to be: `50% off` contains a percent sign
// that starts no valid escape, so that message is refused. `JSON.stringify` omits an undefined
// payload, so the field is missing entirely in that case.
test.each<[string, boolean, string]>([
  ['a message with any values', true, JSON.stringify(envelope)],
  ['an encoded share request', true, encodeURIComponent(JSON.stringify({...envelope, type: 'DISPLAY_SHARING_DIALOG'}))],
  ['any other encoded message', false, encodeURIComponent(JSON.stringify(envelope))],
  [
    'a share request with an unencoded percent sign',
    false,
    JSON.stringify({...envelope, type: 'DISPLAY_SHARING_DIALOG', payload: '50% off'}),
  ],
  ['a message without a payload', false, JSON.stringify({...envelope, payload: undefined})],
  ['null', false, 'null'],
  ['a number', false, '5'],
  ['text that isn’t JSON', false, 'hello'],
])('accepts %s as a valid message: %s', (_case, isTaken, data) => {
  service.handleMessage({data, url}, 'news')
  expect(handled).toHaveBeenCalledTimes(isTaken ? 1 : 0)
  // `handled` never responds, so an accepted message leaves `sent` empty.
  expect(sent.map(({type, payload}) => ({type, payload}))).toEqual(
    isTaken ? [] : [{type: 'INVALID_REQUEST_MESSAGE', payload: {}}],
  )
})

test('an error in a message handler does not affect later messages', () => {
  handled.mockImplementationOnce(() => {
    throw new Error('No payload')
  })
  // Unlike a missing payload, `null` is valid and reaches the handler. If its error got out of
  // `handleMessage`, the test would end here.
  service.handleMessage({data: JSON.stringify({...envelope, payload: null}), url}, 'news')
  service.handleMessage({data: JSON.stringify(envelope), url}, 'news')
  expect(handled).toHaveBeenCalledTimes(2)
})

const token = {tokenName: 'n', token: 't', expiresInSeconds: 9, status: 'SUCCESS', statusMessage: ''}

// The status message selects the error: `E24` becomes `NOT_AUTHORISED`, and `E28` becomes
// `WEBSERVICE_NOT_REACHABLE`.
test.each([
  ['a token', token, {type: 'n', token: 't', expiresIn: 9, message: 'SUCCESS', requestId: 'r'}],
  [
    'an error if the token was refused',
    {...token, status: 'ERROR', statusMessage: 'E24'},
    {token: null, message: 'NOT_AUTHORISED'},
  ],
  [
    'an error if the token service was unreachable',
    {...token, token: '', statusMessage: 'E28'},
    {token: null, message: 'WEBSERVICE_NOT_REACHABLE'},
  ],
])('responds to a token request with %s', (_case, record, payload) => {
  service.sendResponseTokenToWebview('TOKEN_REQUEST', record, 'r', 'n', 'news')
  // Additional payload fields are ignored, but the array must have exactly one message.
  expect(sent).toMatchObject([{type: 'TOKEN_RESPONSE', payload}])
})

test('drops a message if the web view no longer exists', () => {
  service.clear('news')
  service.sendArticleSharingToWebview('SUCCESS', 'r', 'news')
  expect(sent).toEqual([])
})

test('the injected script clears the local storage', () => {
  const clear = vi.fn()
  // The script sees only this `window`. `true` is the value of its last expression.
  expect(runInNewContext(service.clearLocalStorageInjectionScript(), {window: {localStorage: {clear}}})).toBe(true)
  expect(clear).toHaveBeenCalled()
})
