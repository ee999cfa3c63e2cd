import {provide} from '#/core/extension-points'
import {getScreen} from '#/core/navigation/get-screen'

import {registerNavigationContainer} from './container'

/**
 * Simulates the navigation container in tests. The returned function sets the open screens by their keys, such as "Tabs Viewer1".
 */
export function mockNavigation() {
  let open = ''
  const getRoutes = () => open.split(' ').map(key => ({key, name: key.replace(/\d+/, '')}))
  registerNavigationContainer({
    isReady: () => true,
    getRootState: () => ({routes: getRoutes()}),
    getCurrentRoute: () => getRoutes().at(-1),
    navigate: () => undefined,
    reset: () => undefined,
  })
  provide(getScreen, route => ({
    load: () => Promise.reject(new Error('Not drawn')),
    isFull: true,
    shows: route === 'Viewer' ? 'edition' : route === 'ArticleViewer' ? 'article' : undefined,
  })).register()
  return (keys: string) => void (open = keys)
}
