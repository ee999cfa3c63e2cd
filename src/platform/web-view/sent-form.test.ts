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
  {form: 'a search form for a new window', method: 'get', target: '_blank', url: ''},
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

const form = 'https://letters.example/subscribe'
const thanks = 'https://letters.example/thanks'
const mail = 'mailto:desk@letters.example'

test.each([
  {what: 'the form itself', url: form, type: 'formsubmit', isPost: true},
  {what: 'the redirect to the next page', url: thanks, type: 'formsubmit', isPost: true},
  {what: 'a frame of the next page', url: 'https://captcha.example/', page: thanks, type: 'other', isPost: true},
  {what: 'the return to the next page', url: thanks, type: 'backforward', isPost: true},
  {what: 'a redirect to another site', url: 'https://shop.example/', type: 'formsubmit', isPost: false},
  {what: 'a link', url: 'https://letters.example/', type: 'click', isPost: false},
  {what: 'a search form', formUrl: '', url: 'https://letters.example/?q=a', type: 'formsubmit', isPost: false},
  {what: 'a form that opens the mail app', formUrl: mail, url: mail, type: 'formsubmit', isPost: false},
])('$what belongs to a form for a web site: $isPost', ({formUrl = form, url, page = url, type, isPost}) =>
  expect(isPostRequest({url, mainDocumentURL: page, navigationType: type}, formUrl)).toBe(isPost),
)
