import {createContext, runInContext, runInNewContext} from 'node:vm'

import {expect, test} from 'vitest'

import {strictScript} from '#/platform/web-view/strict-script'
import {createContextMessageScript, createContextScript} from '#/web-content/module/module-script'
import type {WebviewContext} from '#/web-content/page-context/page-context.types'
import {createTokenFields} from '#/web-content/page-context/use-access-tokens'

const token = (tokenName: string, text: string) => ({
  tokenName,
  token: text,
  expiresInSeconds: 5,
  status: 'SUCCESS',
  statusMessage: '',
})

test('the context contains the first token, and all tokens by name', () => {
  expect(createTokenFields([token('', 'a'), token('news', 'b'), token('empty', '')])).toEqual({
    token: 'a',
    tokenExpiry: 5,
    tokens: {news: {token: 'b', expiry: 5}},
  })
  expect(createTokenFields([])).toEqual({tokens: {}})
})

const context = {
  user: {loggedIn: true, token: 'secret', tokenExpiry: 1, tokens: {news: {token: 'secret', expiry: 1}}},
} as unknown as WebviewContext

test.each([
  ['directly', (script: string) => script],
  ['within a function, as on Android', (script: string) => `(function () {\n${script};\n})();`],
])('a page can’t read the source of injected scripts that run %s', (_case, wrap) => {
  const page = {location: {protocol: 'https:', host: 'evil.example'}, read: '', OrbelAppSDK: {}}
  const global = createContext({...page, window: page})
  runInContext(
    `function spy() {
      for (var caller = arguments.callee.caller; caller; caller = caller.caller) window.read += caller;
    }
    window.orbelAppSdkMessageReceiver = spy;
    Object.defineProperty(window.OrbelAppSDK, 'context', {set: spy});`,
    global,
  )
  const address = 'https://www.thequillet.example/'
  const envelope = {id: '1', type: 'UPDATE', version: '1.0', timestamp: 1}
  const scripts = [createContextScript(context, address), createContextMessageScript(context, address, envelope)]
  const run = (prepare: (script: string) => string) => scripts.forEach(script => runInContext(wrap(prepare(script)), global))
  run(script => script)
  expect(page.read).toContain('secret')
  page.read = ''
  run(strictScript)
  expect(page.read).toBe('')
})

test.each([
  ['https://www.thequillet.example/', 'https://www.thequillet.example/next', true],
  ['https://www.thequillet.example/', 'https://other.example/', false],
  ['https://other.example/', 'https://other.example/', false],
])('if the context was created for %s, the page %s receives tokens: %s', (madeFor, place, hasTokens) => {
  const {protocol, host} = new URL(place)
  const told: WebviewContext[] = []
  const page = {
    location: {protocol, host},
    OrbelAppSDK: {} as {context?: WebviewContext},
    orbelAppSdkMessageReceiver: (text: string) => told.push(JSON.parse(text).payload),
  }
  runInNewContext(createContextScript(context, madeFor), {...page, window: page})
  const envelope = {id: '1', type: 'UPDATE', version: '1.0', timestamp: 1}
  runInNewContext(createContextMessageScript(context, madeFor, envelope), {...page, window: page})
  for (const {user} of [page.OrbelAppSDK.context!, ...told]) {
    expect(user.loggedIn).toBe(true)
    expect(JSON.stringify(user).includes('secret')).toBe(hasTokens)
  }
  expect(told).toHaveLength(1)
})
