import {expect, test} from 'vitest'

import {registerNavigationContainer} from '#/core/navigation/container'
import {getScreen} from '#/core/navigation/screen-of'
import {provide} from '#/core/seam'

import {getReadingPlace, isReadingElsewhere} from './reading-place'

let open = ''
const routes = () => open.split(' ').map(key => ({key, name: key.replace(/\d/, '')}))
registerNavigationContainer({
  isReady: () => true,
  getRootState: () => ({routes: routes()}),
  getCurrentRoute: () => undefined,
  navigate: () => undefined,
  reset: () => undefined,
})
provide(getScreen, route => ({
  load: () => Promise.reject(new Error('Not drawn')),
  isFull: true,
  shows: route === 'Viewer' ? 'edition' : route === 'ArticleViewer' ? 'article' : undefined,
})).join()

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
  open = before
  const askedFrom = getReadingPlace()
  open = now
  expect(isReadingElsewhere(askedFrom)).toBe(isElsewhere)
})
