import {expect, test} from 'vitest'

import {config} from './config'

test.each([
  ['https://a.example/sign-in', 'https://a.example/sign-in?campaign_id=zkmapp_sampling'],
  ['https://a.example/sign-in?a=b#c', 'https://a.example/sign-in?a=b&campaign_id=zkmapp_sampling#c'],
])('the campaign id is added to the login URL %s', async (url, modified) => {
  expect(await config.externalAuth?.urlModifier?.(url)).toBe(modified)
})

test("the tutorial's event trigger returns false if the tutorial did not open", async () => {
  const trigger = config.appEventTriggerManager?.openedPublication
  expect(trigger && (await trigger.appEventTrigger?.({}))).toBe(false)
})
