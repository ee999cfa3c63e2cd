import {expect, test} from 'vitest'

import {device} from '#/platform/device'

import {fillFeedbackFormUrl} from './form-address'

const form = 'https://forms.invalid/new'

test.each([
  [`${form}?mail={email}&ref={subscriptionReference}`, `${form}?mail=a%2Bb@x.invalid&ref=S%201%26admin%3D1`],
  [`${form}?kind=app`, `${form}?kind=app`],
  [`${form}#a%20b`, `${form}#a%2520b`],
])('%s is filled in, and nothing that a reader is called adds to it', (template, filled) => {
  expect(fillFeedbackFormUrl(template, 'S 1&admin=1', 'a+b@x.invalid ')).toBe(filled)
})

test('a name with a placeholder in it isn’t filled in again', () => {
  expect(fillFeedbackFormUrl(`${form}?ref={subscriptionReference}`, '{deviceId}', '')).toBe(`${form}?ref=%7BdeviceId%7D`)
})

test('an address without anything gets all facts as its query', () => {
  const query = new URL(fillFeedbackFormUrl(form, '', '')).searchParams
  expect([...query.keys()].join()).toBe(
    'email,subscriptionReference,appVersion,appName,os,osVersion,model,manufacturer,deviceId,device',
  )
  expect(query.get('deviceId')).toBe(device.uniqueId)
})
