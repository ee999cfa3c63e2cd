import {runInNewContext} from 'node:vm'

import {expect, test, vi} from 'vitest'

import {createReplacementScript} from '#/web-content/page-view/injected-scripts'
import {createDeliveryScript, createReceiverScript} from '#/web-content/page-view/receiver-script'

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

test('both receivers of a page get a message once and unchanged', () => {
  const texts: string[] = []
  const page = createPage({
    zkm: {app: {receive: (text: string) => texts.push(`own ${text}`)}},
    orbelAppSdkMessageReceiver: (text: string) => texts.push(`sdk ${text}`),
  })
  expect(deliver(page)).toBe(true)
  expect(texts).toEqual([`own ${JSON.stringify(message)}`, `sdk ${JSON.stringify(message)}`])
  expect(page.console.warn).not.toHaveBeenCalled()
})

test('finds a handler that isn’t a property of `window`, and logs a warning', () => {
  const page = createPage({received: []})
  runInNewContext('const zkm = {app: {receive: text => received.push(text)}}', page)
  deliver(page)
  expect(page.received).toHaveLength(1)
  expect(page.console.warn).toHaveBeenCalledWith('zkm.app.receive should be a globally scoped variable')
})

test('a page without a handler still receives messages through the other receiver', () => {
  const sdk = vi.fn()
  const page = createPage({orbelAppSdkMessageReceiver: sdk})
  deliver(page)
  expect(page.console.warn).toHaveBeenCalledWith('window.zkm.app.receive not found')
  expect(sdk).toHaveBeenCalledTimes(1)
})

test('accepts only the name of a function as the handler', () => {
  expect(createReceiverScript()).toBe('')
  expect(() => createReceiverScript('a;alert(1)')).toThrow('name of a page function')
})

test.each([
  ['another address', 'https://a.example/?q=it\'s"+alert()', 'https://a.example/', 1],
  ['the same address', 'https://a.example/', 'https://a.example/', 0],
])('the replacement script for %s navigates only if the page is elsewhere', (_case, url, href, times) => {
  const replace = vi.fn()
  runInNewContext(createReplacementScript(url), {window: {location: {href, replace}}})
  expect(replace.mock.calls).toEqual(times ? [[url]] : [])
})
