import {runInNewContext} from 'node:vm'

import {beforeEach, expect, test, vi} from 'vitest'

import {provide} from '#/core/seam'
import {messageHandlers} from '#/web-content/bridge/message-dispatcher'
import {ExternalWebContentWebViewService as service} from '#/web-content/bridge/web-view-service'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

const sent: ExternalWebContentMessage[] = []
const handled = vi.fn()
provide(messageHandlers, {SET_VALUE_REQUEST: handled, DISPLAY_SHARING_DIALOG: handled}).join()

const url = 'https://a.example/'
const envelope = {id: 'i', timestamp: 1, version: '2.0', type: 'SET_VALUE_REQUEST', payload: {}}

beforeEach(() => {
  sent.length = 0
  handled.mockClear()
  service.setWebViewRef({callWebviewFunction: (message: ExternalWebContentMessage) => sent.push(message)} as never, 'news')
})

test.each<[string, string, boolean]>([
  ['an envelope, whatever its values', JSON.stringify(envelope), true],
  ['what is shared, percent-encoded', encodeURIComponent(JSON.stringify({...envelope, type: 'DISPLAY_SHARING_DIALOG'})), true],
  ['any other encoded message', encodeURIComponent(JSON.stringify(envelope)), false],
  [
    'what is shared with a stray percent sign',
    JSON.stringify({...envelope, type: 'DISPLAY_SHARING_DIALOG', payload: '50% off'}),
    false,
  ],
  ['an envelope without a payload', JSON.stringify({...envelope, payload: undefined}), false],
  ['nothing', 'null', false],
  ['a number', '5', false],
  ['no JSON', 'hello', false],
])('%s from a page', (_case, data, isTaken) => {
  service.handleMessage({data, url}, 'news')
  expect(handled).toHaveBeenCalledTimes(isTaken ? 1 : 0)
  expect(sent.map(({type, payload}) => ({type, payload}))).toEqual(
    isTaken ? [] : [{type: 'INVALID_REQUEST_MESSAGE', payload: {}}],
  )
})

test('a handler that fails costs its own message only', () => {
  handled.mockImplementationOnce(() => {
    throw new Error('No payload')
  })
  service.handleMessage({data: JSON.stringify({...envelope, payload: null}), url}, 'news')
  service.handleMessage({data: JSON.stringify(envelope), url}, 'news')
  expect(handled).toHaveBeenCalledTimes(2)
})

const token = {tokenName: 'n', token: 't', expiresInSeconds: 9, status: 'SUCCESS', statusMessage: ''}

test.each([
  ['a token', token, {type: 'n', token: 't', expiresIn: 9, message: 'SUCCESS', requestId: 'r'}],
  ['a refused one', {...token, status: 'ERROR', statusMessage: 'E24'}, {token: null, message: 'NOT_AUTHORISED'}],
  ['an unreachable one', {...token, token: '', statusMessage: 'E28'}, {token: null, message: 'WEBSERVICE_NOT_REACHABLE'}],
])('the page is answered with %s', (_case, record, payload) => {
  service.sendResponseTokenToWebview('TOKEN_REQUEST', record, 'r', 'n', 'news')
  expect(sent).toMatchObject([{type: 'TOKEN_RESPONSE', payload}])
})

test('a message for a page that has gone is dropped', () => {
  service.clear('news')
  service.sendArticleSharingToWebview('SUCCESS', 'r', 'news')
  expect(sent).toEqual([])
})

test('the script that clears a page’s storage runs in front of others', () => {
  const clear = vi.fn()
  expect(runInNewContext(service.clearLocalStorageInjectionScript(), {window: {localStorage: {clear}}})).toBe(true)
  expect(clear).toHaveBeenCalled()
})
