import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {showPublication} from '#/catalogue/publication-lists/publication-list-actions'
import {type Feature, moments} from '#/core/feature'
import {provide} from '#/core/seam'
import {every} from '#/core/store/watchers'
import {getShownPublicationId} from '#/downloads/shown-edition'
import {EAppRouteName} from '#/core/navigation/routes'

import {useViewerStore} from './edition/viewer-store'
import {prepareFirstPage} from './edition/prepare-first-page'

function* readerFlow() {
  yield every(showPublication, ({payload}) => prepareFirstPage(payload))
}

const loadViewer = () => import('./ViewerScreen')

/** By then the kiosk stands, and its reader is still choosing. */
const KIOSK_STANDS = 2000

export const reader: Feature = {
  flow: readerFlow,
  provides: [
    provide(getShownPublicationId, () => useViewerStore.getState().manifestPublicationId),
    provide(moments.loaded, () => void setTimeout(() => loadViewer().catch(() => undefined), KIOSK_STANDS)),
  ],
  screens: {
    [EAppRouteName.VIEWER]: {
      load: loadViewer,
      isFull: true,
      needs: {publicationIdentifier: 'record'},
      shows: 'edition',
      getId: ({publicationIdentifier}) => (publicationIdentifier as PublicationIdentifier | undefined)?.publicationId,
      // A swipe turns the pages.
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
