import {afterEach, expect, test, vi} from 'vitest'

import {mailtoAddress} from '#/core/mail/mail'
import {mail} from '#/platform/mail'

import {createEmailWithDeviceStats} from './feedback-mail'

afterEach(() => void vi.restoreAllMocks())

test('omits the email address and the subscriber number of users who aren’t signed in', async () => {
  const compose = vi.spyOn(mail, 'compose')
  await createEmailWithDeviceStats({
    subject: 'Feedback',
    isLoggedIn: false,
    subscriptionReference: 'S1',
    recipient: 'a@b.invalid',
  })
  const {subject, body, recipients} = compose.mock.calls[0]![0]
  expect(recipients).toEqual(['a@b.invalid'])
  expect(subject).toMatch(/^The Quillet - .* - Feedback$/)
  const lines = body!.split('\n')
  expect(lines.slice(7, 11)).toEqual(['  ', '  - User Status: Not logged in', '  - Type of Subscription: unauthenticated', '  '])
  expect(lines).toHaveLength(26)
})

test('passes an error to the callback if the device has no mail app', async () => {
  vi.spyOn(mail, 'isAvailable').mockResolvedValue(false)
  const onError = vi.fn()
  await createEmailWithDeviceStats({isLoggedIn: false, recipient: 'a@b.invalid'}, onError)
  expect(onError).toHaveBeenCalledWith(new Error('MailComposer: not available'))
})

test('omits empty parameters and repeated blank lines from a mailto URL', () => {
  expect(mailtoAddress('a@b.invalid', '', '  \n\n one\n\n  \n two & three\n')).toBe(
    'mailto:a@b.invalid?body=one%0A%0Atwo%20%26%20three',
  )
  expect(mailtoAddress('a@b.invalid', '', '')).toBe('mailto:a@b.invalid')
})
