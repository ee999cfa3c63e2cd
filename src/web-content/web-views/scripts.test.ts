import {runInNewContext} from 'node:vm'

import {expect, test, vi} from 'vitest'

import {createReplacementScript} from '#/web-content/web-views/injected-scripts'
import {createDeliveryScript, createReceiverScript} from '#/web-content/web-views/receiver-script'

const message = {id: '1', timestamp: 1, version: '1.0', type: 'T', payload: 'it’s "50 %" \\ \n <b>'}

const createPage = (globals: object = {}) => {
  const page = {console: {warn: vi.fn()}, ...globals} as Record<string, unknown> & {console: {warn: ReturnType<typeof vi.fn>}}
  return Object.assign(page, {window: page})
}

const deliver = (page: object) => {
  runInNewContext(createReceiverScript('zkm.app.receive'), page)
  runInNewContext(createReceiverScript('zkm.app.receive'), page)
  return runInNewContext(createDeliveryScript(message), page)
}

test('calls each message handler of a page once with the unchanged message', () => {
  const texts: string[] = []
  const page = createPage({
    zkm: {app: {receive: (text: string) => texts.push(`own ${text}`)}},
    orbelAppSdkMessageReceiver: (text: string) => texts.push(`sdk ${text}`),
  })
  expect(deliver(page)).toBe(true)
  expect(texts).toEqual([`own ${JSON.stringify(message)}`, `sdk ${JSON.stringify(message)}`])
  expect(page.console.warn).not.toHaveBeenCalled()
})

test('calls a message handler even if it isn’t a property of `window`', () => {
  const page = createPage({received: []})
  runInNewContext('const zkm = {app: {receive: text => received.push(text)}}', page)
  deliver(page)
  expect(page.received).toHaveLength(1)
  expect(page.console.warn).toHaveBeenCalledWith('zkm.app.receive should be a globally scoped variable')
})

test('delivers messages through the page SDK if the configured message handler is missing', () => {
  const sdk = vi.fn()
  const page = createPage({orbelAppSdkMessageReceiver: sdk})
  deliver(page)
  expect(page.console.warn).toHaveBeenCalledWith('window.zkm.app.receive not found')
  expect(sdk).toHaveBeenCalledTimes(1)
})

test('accepts only a function name as the message handler', () => {
  expect(createReceiverScript()).toBe('')
  expect(() => createReceiverScript('a;alert(1)')).toThrow('name of a page function')
})

test.each([
  ['loads another URL in place of the current page', 'https://a.example/?q=it\'s"+alert()', 'https://a.example/', 1],
  ['does not reload a page that already has the URL', 'https://a.example/', 'https://a.example/', 0],
])('the replacement script %s', (_case, url, href, times) => {
  const replace = vi.fn()
  runInNewContext(createReplacementScript(url), {window: {location: {href, replace}}})
  expect(replace.mock.calls).toEqual(times ? [[url]] : [])
})
