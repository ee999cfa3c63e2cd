import {expect, test} from 'vitest'

import {mockNavigation} from './navigation-fixture'
import {createAutomaticRequest, isSuperseded, canCoverTopScreen, createOpenRequest, openUnlessSuperseded} from './open-request'

const show = mockNavigation()

test.each([
  ['is still on the same screen', false, 'Tabs', 'Tabs'],
  ['has opened an edition', true, 'Tabs', 'Tabs Viewer1'],
  ['has opened an edition and its search', true, 'Tabs', 'Tabs Viewer1 Search1'],
  ['has opened the settings', false, 'Tabs', 'Tabs Settings1'],
  ['still has the same edition open', false, 'Tabs Viewer1', 'Tabs Viewer1'],
  ['has opened an article of the edition', true, 'Tabs Viewer1', 'Tabs Viewer1 ArticleViewer1'],
  ['has returned from an article', false, 'Tabs Viewer1 ArticleViewer1', 'Tabs Viewer1'],
  ['has opened another edition instead', true, 'Tabs Viewer1', 'Tabs Viewer2'],
])('if the user %s, the requested screen stays closed: %s', (_case, isElsewhere, before, now) => {
  show(before)
  const places = [createAutomaticRequest(), createOpenRequest()]
  show(now)
  expect(places.map(isSuperseded)).toEqual([isElsewhere, isElsewhere])
})

/** Opens the screens in this order and returns those that are open at the end. */
function openAll(...openings: [ReturnType<typeof createOpenRequest> | undefined, string][]) {
  let open = ''
  for (const [openRequest, screens] of openings) openUnlessSuperseded(openRequest, () => show((open = screens)))
  return open
}

test('opens a requested screen only above the screens of older requests', () => {
  show('Tabs')
  const [byItself, first, second, third] = [
    createAutomaticRequest(),
    createOpenRequest(),
    createOpenRequest(),
    createOpenRequest(),
  ]
  expect(openAll([first, 'Tabs Viewer10'], [third, 'Tabs Viewer10 ArticleViewer10'], [second, 'Tabs Viewer11'])).toBe(
    'Tabs Viewer10 ArticleViewer10',
  )
  expect([first, second, third, createOpenRequest()].map(isSuperseded)).toEqual([true, true, false, false])
  expect([first, second, third, createOpenRequest()].map(canCoverTopScreen)).toEqual([false, false, false, true])
  expect(isSuperseded(byItself)).toBe(true)
})

test('does not cover an article viewer in which a newer request has opened an article', () => {
  show('Tabs ArticleViewer20')
  const [first, second] = [createOpenRequest(), createOpenRequest()]
  expect(openAll([second, 'Tabs ArticleViewer20'], [first, 'Tabs ArticleViewer20 Viewer20'])).toBe('Tabs ArticleViewer20')
})

test('does not cover a screen that the user has opened since the request', () => {
  show('Tabs')
  const [first, second] = [createOpenRequest(), createOpenRequest()]
  openAll([first, 'Tabs Viewer30'])
  show('Tabs Viewer30 ArticleViewer30')
  expect(isSuperseded(second)).toBe(true)
})
