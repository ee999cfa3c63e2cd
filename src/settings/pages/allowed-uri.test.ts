import {expect, test, vi} from 'vitest'

import {REDIRECTIONS} from '#/backend/redirections'
import {config} from '#/core/config/config'

import {getAllowedUri} from './allowed-uri'

const {ADDITIONAL_SETTINGS, FEEDBACK_FORM, PRIVACY} = REDIRECTIONS
const offers = 'https://quillet.invalid/offers/'
const form = 'https://quillet.invalid/contact/?mail={email}'

test.each([
  [ADDITIONAL_SETTINGS, offers, true],
  [FEEDBACK_FORM, 'https://quillet.invalid/contact/?mail=a', true],
  [FEEDBACK_FORM, 'https://elsewhere.invalid/contact/', false],
  [FEEDBACK_FORM, 'javascript:alert(1)', false],
  [PRIVACY, offers, false],
])('the settings page %s may display the URL %s: %s', (kind, uri, isShown) => {
  vi.spyOn(config.settings, 'additionalSettings', 'get').mockReturnValue([{title: 'Offers', uri: offers}])
  expect(getAllowedUri(kind, uri, form)).toBe(isShown ? uri : undefined)
  expect(getAllowedUri(ADDITIONAL_SETTINGS, uri, form)).toBe(offers)
})
