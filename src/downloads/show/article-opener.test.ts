import {expect, test} from 'vitest'

import {getReadingPlace} from '#/core/navigation/reading-place'
import {startReadingPlaces} from '#/core/navigation/reading-place-fixture'
import {provide} from '#/core/seam'
import {getShownPublicationId} from '#/downloads/shown-edition'

import {hasOpenedSomethingElse} from './article-opener'

const show = startReadingPlaces()
provide(getShownPublicationId, () => '7100').join()

test.each([
  {what: 'the article’s own edition', now: 'Tabs Viewer', publicationId: '7100', isElse: false},
  {what: 'another edition', now: 'Tabs Viewer', publicationId: '7101', isElse: true},
  {what: 'another article of it', now: 'Tabs Viewer ArticleViewer', publicationId: '7100', isElse: true},
])('who has $what open since he asked for an article: something else is $isElse', ({now, publicationId, isElse}) => {
  show('Tabs')
  const askedFrom = getReadingPlace()
  show(now)
  expect(hasOpenedSomethingElse(askedFrom, {publicationId})).toBe(isElse)
})
