import {expect, test} from 'vitest'

import {getReadingPlace, isSuperseded, isBelowOlderRequest, createOpenRequest, openForWish} from './open-request'
import {startReadingPlaces} from './reading-place-fixture'

const show = startReadingPlaces()

test.each([
  ['is where he asked', 'Tabs', 'Tabs', false],
  ['has opened an edition', 'Tabs', 'Tabs Viewer1', true],
  ['has opened an edition and searches it', 'Tabs', 'Tabs Viewer1 Search1', true],
  ['has gone to the settings', 'Tabs', 'Tabs Settings1', false],
  ['still reads what he read', 'Tabs Viewer1', 'Tabs Viewer1', false],
  ['has opened an article of it', 'Tabs Viewer1', 'Tabs Viewer1 ArticleViewer1', true],
  ['has gone back from an article', 'Tabs Viewer1 ArticleViewer1', 'Tabs Viewer1', false],
  ['has closed the edition and opened another', 'Tabs Viewer1', 'Tabs Viewer2', true],
])('a reader who %s', (_case, before, now, isElsewhere) => {
  show(before)
  const places = [getReadingPlace(), createOpenRequest()]
  show(now)
  expect(places.map(isSuperseded)).toEqual([isElsewhere, isElsewhere])
})

/** Opens the screens in this order and returns those that are open at the end. */
function openAll(...openings: [ReturnType<typeof createOpenRequest> | undefined, string][]) {
  let open = ''
  for (const [openRequest, screens] of openings) openForWish(openRequest, () => show((open = screens)))
  return open
}

test('the newest wish opens above what came for earlier ones, and they never above it', () => {
  show('Tabs')
  const [byItself, first, second, third] = [getReadingPlace(), createOpenRequest(), createOpenRequest(), createOpenRequest()]
  expect(openAll([first, 'Tabs Viewer10'], [third, 'Tabs Viewer10 ArticleViewer10'], [second, 'Tabs Viewer11'])).toBe(
    'Tabs Viewer10 ArticleViewer10',
  )
  expect([first, second, third, createOpenRequest()].map(isSuperseded)).toEqual([true, true, false, false])
  expect([first, second, third, createOpenRequest()].map(isBelowOlderRequest)).toEqual([false, false, false, true])
  expect(isSuperseded(byItself)).toBe(true)
})

test('an article that takes another’s place on the same screen counts as newly opened', () => {
  show('Tabs ArticleViewer20')
  const [first, second] = [createOpenRequest(), createOpenRequest()]
  expect(openAll([second, 'Tabs ArticleViewer20'], [first, 'Tabs ArticleViewer20 Viewer20'])).toBe('Tabs ArticleViewer20')
})

test('what the reader opens himself on top of an earlier wish stays', () => {
  show('Tabs')
  const [first, second] = [createOpenRequest(), createOpenRequest()]
  openAll([first, 'Tabs Viewer30'])
  show('Tabs Viewer30 ArticleViewer30')
  expect(isSuperseded(second)).toBe(true)
})
