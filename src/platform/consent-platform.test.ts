import {expect, test, vi} from 'vitest'

import {alertQueue} from './alert-queue'
import {consentFaults, consentPlatform} from './consent-platform'

const waitUntilFinished = () => new Promise<void>(resolve => consentPlatform.onFinished(resolve))

test('displays the consent dialog only once, unless the user opens the privacy manager', async () => {
  const firstFinish = waitUntilFinished()
  consentPlatform.loadMessage()
  const dialog = await vi.waitUntil(() => alertQueue.getFirst())
  alertQueue.press(dialog, dialog.buttons[1]!)
  await firstFinish
  const isGranted = async () => (await consentPlatform.getUserData()).gdpr?.vendorGrants['000000000000000000000001']?.granted
  expect(await isGranted()).toBe(true)

  const secondFinish = waitUntilFinished()
  consentPlatform.loadMessage()
  await secondFinish
  expect(alertQueue.getFirst()).toBeUndefined()

  const thirdFinish = waitUntilFinished()
  consentPlatform.loadGDPRPrivacyManager('1')
  const privacyManager = await vi.waitUntil(() => alertQueue.getFirst())
  alertQueue.press(privacyManager, privacyManager.buttons[0]!)
  await thirdFinish
  expect(await isGranted()).toBe(false)
})

test('calls the error handler if the consent dialog can’t be loaded', async () => {
  const reportedError = new Promise(resolve => consentPlatform.onError(resolve))
  consentFaults.failNext = true
  consentPlatform.loadMessage()
  expect(await reportedError).toBeInstanceOf(Error)
})
