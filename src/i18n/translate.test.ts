/*
 * Checks the translation service against the real configuration and texts, so a change of wording
 * in those texts can make a test fail.
 */
import {expect, it} from 'vitest'

import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'

// Each row holds a description for the test name, the key, the options and the expected text. The
// first three rows cover the order of the two text tables: the newspaper's text wins, and either
// table can fill in for the other.
it.each([
  ["the newspaper's own text", 'archive.nav.title', {}, 'Archive'],
  ['the standard text if the newspaper has none', 'archive.nav.buttons.delete.label', {}, 'Edit'],
  ['a text that only the newspaper has', 'cardlists.nav.buttons.back.label', {}, 'Back'],
  ['an empty text instead of the default value', 'onboarding.StaticWelcome.description', {defaultValue: 'x'}, ''],
  ['the form for 0', 'archive.deleteButton.counting', {count: 0}, '0 downloads selected'],
  ['the form for several', 'archive.deleteButton.counting', {count: 5}, 'Remove 5 downloads'],
  [
    'a plural form with another placeholder',
    'settings.editions.content.edition',
    {memory: '2 MB', count: 1},
    'Current storage usage: 2 MB (1 edition)',
  ],
  ['the progress of the introduction', 'onboarding.progress', {currentStep: 2, totalSteps: 4}, '2 of 4'],
  ['the text of an alternative key', 'onboarding.Other.skip', {defaults: [{scope: 'onboarding.skip'}]}, 'Close'],
  ['a text with line breaks', 'discovery.puzzlesDiscovery.title', {}, 'New: Play\nQuillet Puzzles'],
  ['a text with a leading space', 'feedbackService.askRateApp.no', {}, ' No thanks'],
])('the translation service returns %s', (_, key, options, text) => {
  expect(t(key, options)).toBe(text)
})

it('the message about an expired subscription contains the customer service’s email address', () => {
  // The address comes from the configuration, which proves that the placeholder was filled in.
  expect(t('errors.messages.M009')).toContain(`Contact Centre ${config.contactEmail}. (E5)`)
})

it('there are texts for all discovery modals and onboarding pages', () => {
  const modals = Object.values(config.discovery.modals).flatMap(modal => [
    modal.title,
    modal.description,
    modal.primaryButtonText,
    modal.secondaryButtonText,
  ])
  const pages = Object.values(config.onboarding.types)
    .flatMap(type => type.items)
    .flatMap(({name}) => [`onboarding.${name}.title`, `onboarding.${name}.description`])
  // A text counts as missing when `t()` returns the key in square brackets, so an empty text
  // passes. Modal fields without a key are skipped, and the second argument of `expect` names the
  // failing key.
  for (const key of [...modals, ...pages]) if (key) expect(t(key), key).not.toBe(`[${key}]`)
})
