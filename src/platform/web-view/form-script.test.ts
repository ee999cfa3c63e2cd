import {runInNewContext} from 'node:vm'

import {expect, test, vi} from 'vitest'

import {formScript} from './form-script'

test.each([
  {method: 'post', target: '_self'},
  {method: 'get', target: '_blank'},
])('a form for a new window with the method $method is sent to $target', ({method, target}) => {
  const addEventListener = vi.fn()
  runInNewContext(formScript, {addEventListener})
  const attributes: Record<string, string> = {method, target: '_blank'}
  const form = {
    getAttribute: (name: string) => attributes[name] ?? null,
    setAttribute: (name: string, value: string) => void (attributes[name] = value),
  }
  addEventListener.mock.calls[0]![1]({target: form})
  expect(attributes.target).toBe(target)
})
