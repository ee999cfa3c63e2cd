import {runInNewContext} from 'node:vm'

import {expect, test, vi} from 'vitest'

import {formScript, isPostRequest, readSentFormUrl} from './sent-form'

const createForm = (attributes: Record<string, string>) => ({
  attributes,
  getAttribute: (name: string) => attributes[name] ?? null,
  setAttribute: (name: string, value: string) => void (attributes[name] = value),
})

test.each([
  {form: 'a POST form for a new window', method: 'post', target: '_self', url: 'https://letters.example/subscribe'},
  {form: 'a search form for a new window', method: 'get', target: '_blank', url: undefined},
])('the page reports $form as $url and sends it to $target', ({method, target, url}) => {
  const postMessage = vi.fn()
  const addEventListener = vi.fn()
  class HTMLFormElement {
    submit() {}
  }
  const createElement = () => ({
    set href(address: string) {
      Object.defineProperty(this, 'href', {value: new URL(address, 'https://letters.example/news/').href})
    },
  })
  const page = {window: {ReactNativeWebView: {postMessage}}, document: {createElement}, URL: 'a variable of the page'}
  runInNewContext(formScript, {...page, addEventListener, HTMLFormElement})
  const form = createForm({method, action: '/subscribe', target: '_blank'})
  addEventListener.mock.calls[0]![1]({target: form})
  expect(form.attributes.target).toBe(target)
  expect(postMessage.mock.calls.map(([message]) => readSentFormUrl(message))[0]).toBe(url)
})

test.each([
  {request: 'the form itself', url: 'https://letters.example/subscribe', navigationType: 'formsubmit', isPost: true},
  {request: 'the redirect to the next page', url: 'https://letters.example/thanks', navigationType: 'formsubmit', isPost: true},
  {request: 'a redirect to another site', url: 'https://shop.example/', navigationType: 'formsubmit', isPost: false},
  {request: 'a link', url: 'https://letters.example/', navigationType: 'click', isPost: false},
])('$request belongs to the form: $isPost', ({url, navigationType, isPost}) =>
  expect(isPostRequest({url, navigationType}, 'https://letters.example/subscribe')).toBe(isPost),
)
