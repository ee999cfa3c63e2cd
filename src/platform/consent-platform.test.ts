import {expect, test, vi} from 'vitest'

import {alertQueue} from './alert-queue'
import {consentFaults, consentPlatform} from './consent-platform'

const finished = () => new Promise<void>(resolve => consentPlatform.onFinished(resolve))

test('displays the consent dialog only once, unless the user opens the privacy manager', async () => {
  const first = finished()
  consentPlatform.loadMessage()
  const question = await vi.waitUntil(() => alertQueue.getFirst())
  alertQueue.press(question, question.buttons[1]!)
  await first
  const granted = async () => (await consentPlatform.getUserData()).gdpr?.vendorGrants['000000000000000000000001']?.granted
  expect(await granted()).toBe(true)

  const second = finished()
  consentPlatform.loadMessage()
  await second
  expect(alertQueue.getFirst()).toBeUndefined()

  const third = finished()
  consentPlatform.loadGDPRPrivacyManager('1')
  const manager = await vi.waitUntil(() => alertQueue.getFirst())
  alertQueue.press(manager, manager.buttons[0]!)
  await third
  expect(await granted()).toBe(false)
})

test('calls the error handler if the consent dialog can’t be loaded', async () => {
  const failure = new Promise(resolve => consentPlatform.onError(resolve))
  consentFaults.failNext = true
  consentPlatform.loadMessage()
  expect(await failure).toBeInstanceOf(Error)
})
