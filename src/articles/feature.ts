import {provide} from '#/core/extension-points'
import {type Feature, appEvents, type Screen} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'
import {showSingleArticle} from '#/downloads/show/article-opener'

import {fontModalSlice} from './viewer/font-size/font-modal-slice'

const loadViewer = () => import('./viewer/ArticleViewerScreen')

/**
 * Milliseconds between startup and the preloading of the article viewer. By then, the user has opened an edition or is about to.
 */
const PRELOAD_DELAY = 3000

const viewer: Screen = {
  load: loadViewer,
  isFull: true,
  needs: {publicationIdentifier: 'record', pages: 'record'},
  shows: 'article',
  bottomBar: 'article',
  // Swipes lead to the next article, so they must not close the screen.
  options: {gestureEnabled: false, animation: 'slide_from_bottom'},
}

export const articles: Feature = {
  slices: [fontModalSlice],
  provides: [
    provide(showSingleArticle, async article => (await import('./opening/open-single-article')).openSingleArticleViewer(article)),
    provide(appEvents.shown, () => void setTimeout(() => loadViewer().catch(() => undefined), PRELOAD_DELAY)),
  ],
  screens: {[EAppRouteName.ARTICLE_VIEWER]: viewer, [EAppRouteName.SINGLE_ARTICLE_VIEWER]: viewer},
}
