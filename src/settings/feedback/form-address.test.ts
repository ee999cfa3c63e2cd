import {expect, test} from 'vitest'

import {device} from '#/platform/device'

import {fillFeedbackFormUrl} from './form-address'

const form = 'https://forms.invalid/new'

test.each([
  [`${form}?mail={email}&ref={subscriptionReference}`, `${form}?mail=a%2Bb@x.invalid&ref=S%201%26admin%3D1`],
  [`${form}?kind=app`, `${form}?kind=app`],
  [`${form}#a%20b`, `${form}#a%2520b`],
])('encodes the values that are inserted into the form URL %s', (template, filled) => {
  expect(fillFeedbackFormUrl(template, 'S 1&admin=1', 'a+b@x.invalid ')).toBe(filled)
})

test('doesn’t replace placeholders inside inserted values', () => {
  expect(fillFeedbackFormUrl(`${form}?ref={subscriptionReference}`, '{deviceId}', '')).toBe(`${form}?ref=%7BdeviceId%7D`)
})

test('adds all values as query parameters if the form URL has no placeholders', () => {
  const query = new URL(fillFeedbackFormUrl(form, '', '')).searchParams
  expect([...query.keys()].join()).toBe(
    'email,subscriptionReference,appVersion,appName,os,osVersion,model,manufacturer,deviceId,device',
  )
  expect(query.get('deviceId')).toBe(device.uniqueId)
})
