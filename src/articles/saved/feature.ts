import {articleActions} from '#/articles/viewer/article-actions'
import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'
import {onEditionClosed} from '#/reader/edition/viewer-store'
import {viewerHeaderItems} from '#/reader/header/registered-items'

import {useContentMarkerStore} from './markers/marker-cache'

export const savedArticles: Feature = {
  provides: [
    provide(articleActions, {name: 'bookmark', load: () => import('./button/BookmarksAction')}),
    provide(viewerHeaderItems, {name: 'bookmark', load: () => import('./button/ViewerHeaderBookmarkButton')}),
    provide(onEditionClosed, () => useContentMarkerStore.getState().resetContentMarkersCache()),
  ],
  // Used if the configuration has a tab for saved articles. Otherwise, they are opened from the kiosk.
  screens: {[EAppRouteName.BOOKMARKS_STACK_NAVIGATOR]: {load: () => import('./centre/BookmarksStackNavigator'), isFull: false}},
}
