import {expect, test} from 'vitest'

import {registerNavigationContainer} from '#/core/navigation/container'
import {getReadingPlace} from '#/core/navigation/reading-place'
import {getScreen} from '#/core/navigation/screen-of'
import {provide} from '#/core/seam'
import {getShownPublicationId} from '#/downloads/shown-edition'

import {hasOpenedSomethingElse} from './article-opener'

let routes = ['Tabs']
registerNavigationContainer({
  isReady: () => true,
  getRootState: () => ({routes: routes.map(name => ({name, key: name}))}),
  getCurrentRoute: () => ({name: routes.at(-1)!}),
  navigate: () => undefined,
  reset: () => undefined,
})
provide(getScreen, route => ({
  load: () => Promise.reject(new Error('Not drawn')),
  isFull: true,
  shows: route === 'Viewer' ? 'edition' : route === 'ArticleViewer' ? 'article' : undefined,
})).join()
provide(getShownPublicationId, () => '7100').join()

test.each([
  {what: 'the article’s own edition', now: ['Tabs', 'Viewer'], publicationId: '7100', isElse: false},
  {what: 'another edition', now: ['Tabs', 'Viewer'], publicationId: '7101', isElse: true},
  {what: 'another article of it', now: ['Tabs', 'Viewer', 'ArticleViewer'], publicationId: '7100', isElse: true},
])('who has $what open since he asked for an article: something else is $isElse', ({now, publicationId, isElse}) => {
  routes = ['Tabs']
  const askedFrom = getReadingPlace()
  routes = now
  expect(hasOpenedSomethingElse(askedFrom, {publicationId})).toBe(isElse)
})
