import {expect, test} from 'vitest'

import {getReadingPlace, isReadingElsewhere} from './reading-place'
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
  const askedFrom = getReadingPlace()
  show(now)
  expect(isReadingElsewhere(askedFrom)).toBe(isElsewhere)
})
