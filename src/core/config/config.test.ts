import {expect, test} from 'vitest'

import {config, getProgressBarType, isHorsSeriesEnabled, replaceBrandproductInUrl} from '#/core/config/config'

test('replaces default arrays with those of the newspaper', () => {
  expect(config.archive.tabs.map(tab => [tab.type, tab.segmentation])).toEqual([
    ['RECENT', undefined],
    ['DOWNLOADED', undefined],
    ['HORS_SERIES', undefined],
  ])
  expect(config.articleViewer.footer).toEqual({print: {actions: []}, digital: {actions: []}, hasBackButton: false})
})

test('keeps the default value of settings that the newspaper does not change', () => {
  expect(config.minimumFreeSpace).toBe(200_000_000)
  expect(config.articleViewer.header.digital).toEqual({left: ['close'], middle: 'pageProgress', right: []})
  expect(config.onboarding.types.default).toMatchObject({skippable: true, showTitle: true, skipPosition: 'bottom'})
})

test('enables only the event triggers that the newspaper configures', () => {
  const {openedPublication, cardList1ContentView, ...others} = config.appEventTriggerManager
  expect(openedPublication).toMatchObject({defaultConfiguration: {amountThreshold: 1, handleProbability: 1}})
  expect(cardList1ContentView).toBeTruthy()
  expect(others).toEqual({successOIDC: false, onAuthenticated: false, appStarted: false})
})

test('allows more modules than the tab bar can show', () => {
  expect(config.bottomMenuBar.maxItems).toBe(5)
  expect(config.modules.map(module => module.title)).toEqual(
    'Home Latest Puzzles Search Newspaper Podcasts Newsletters Settings'.split(' '),
  )
})

test('enables special editions if the newspaper configures them', () => expect(isHorsSeriesEnabled()).toBe(true))

test.each([
  ['stepper', 50, 'stepper'],
  ['stepper', 51, 'continuous'],
  ['none', 500, 'none'],
] as const)('displays a progress bar of type %s with %i steps as %s', (type, count, drawn) => {
  expect(getProgressBarType(type, count)).toBe(drawn)
})

test.each([
  ['svc-abc-live/', 'svc-def-live/'],
  ['svc-ABC-live/', 'svc-ABC-live/'],
])('replaces the newspaper code in a backend URL: %s becomes %s', (url, replaced) =>
  expect(replaceBrandproductInUrl(url, 'Def')).toBe(replaced),
)

test('throws if the new newspaper code is invalid or the backend URL contains no code', () => {
  expect(() => replaceBrandproductInUrl('svc-abc-live/', 'd3')).toThrow(
    'Invalid brandproduct code, it should only contain letters (d3)',
  )
  expect(() => replaceBrandproductInUrl('svcabc', 'Def')).toThrow('Unable to match a brandproduct from URL (svcabc)')
})
