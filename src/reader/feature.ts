import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {type Feature, appEvents} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'
import {provide} from '#/core/extension-points'
import {prepareFirstPage} from '#/downloads/show/navigate-to-publication'
import {getShownPublicationId} from '#/downloads/shown-edition'
import {loadUnpacker} from '#/platform/zip'

import {useViewerStore} from './edition/viewer-store'
import {prepareFirstPreview, warmUpLibraries} from './edition/prepare-first-page'

const loadViewer = () => import('./ViewerScreen')

/**
 * Milliseconds between startup and the preloading of the reader. By then, the kiosk is displayed, but the user is still choosing
 * an edition.
 */
const PRELOAD_DELAY = 2000

async function preloadReader() {
  await Promise.all([loadViewer(), loadUnpacker()])
  await warmUpLibraries()
}

export const reader: Feature = {
  provides: [
    provide(getShownPublicationId, () => useViewerStore.getState().manifestPublicationId),
    provide(appEvents.shown, () => void setTimeout(() => preloadReader().catch(() => undefined), PRELOAD_DELAY)),
    provide(prepareFirstPage, prepareFirstPreview),
  ],
  screens: {
    [EAppRouteName.VIEWER]: {
      load: loadViewer,
      isFull: true,
      needs: {publicationIdentifier: 'record'},
      shows: 'edition',
      getId: ({publicationIdentifier}) => (publicationIdentifier as PublicationIdentifier | undefined)?.publicationId,
      // Swipes turn the pages, so they must not go back to the previous screen.
      options: {gestureEnabled: false},
    },
    [EAppRouteName.SECTIONS]: {
      load: () => import('./sections/SectionsScreen'),
      isFull: true,
      needs: {id: 'record'},
      shows: 'edition',
      bottomBar: 'actions',
      options: {gestureEnabled: false, animation: 'fade'},
    },
  },
}
