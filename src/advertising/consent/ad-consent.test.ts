import {expect, test, vi} from 'vitest'

import {alertQueue} from '#/platform/alert-queue'
import {consentFaults} from '#/platform/consent-platform'

import {adConsentStore, watchAdConsent} from './ad-consent'
import {CMPManager} from './cmp-manager'

async function answer(text: string) {
  const question = await vi.waitUntil(alertQueue.getFirst)
  alertQueue.press(
    question,
    question.buttons.find(button => button.text === text)!,
  )
}
const expectPermitted = (providers: string[]) => vi.waitFor(() => expect(adConsentStore.getState().permitted).toEqual(providers))

test('updates the permitted ad providers when the user changes their consent', async () => {
  const manager = CMPManager.getInstance()
  manager.initialize()
  const stop = watchAdConsent()
  manager.openConsent()
  await answer('Accept all')
  await expectPermitted(['GAM', 'SCOREMEDIA'])
  manager.openConsent()
  await answer('Reject all')
  await expectPermitted([])
  manager.openConsent()
  await answer('Accept all')
  await expectPermitted(['GAM', 'SCOREMEDIA'])

  consentFaults.failNext = true
  manager.openConsent()
  await expectPermitted([])
  stop()
})
