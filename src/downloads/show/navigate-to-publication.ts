import {all, call} from 'redux-saga/effects'

import type {Coordinates} from '#/catalogue/coordinates'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {reopenEdition} from '#/catalogue/open-edition/open-edition'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationPageIndex} from '#/core/device-keys/reading-positions'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {FileLog} from '#/core/file-log/file-log'
import {NavigationLogger} from '#/core/logging/typed-loggers'
import {getCurrentRouteName} from '#/core/navigation/current-route'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {createSeam} from '#/core/seam'
import {reportDownloadEvent} from '#/downloads/edition/download-log'

const PLACES_TO_OPEN_FROM = [EAppRouteName.KIOSK, EAppRouteName.ARCHIVE]

/** The reader gets the page where an edition opens ready, while its screen is being put together. */
export const prepareFirstPage = createSeam('prepareFirstPage', (_manifest: AManifest, _pageIndex: number): void => undefined)

/** Opens an edition where it was left, provided the reader is still where editions are chosen. */
export function* navigateToPublication(publicationIdentifier: PublicationIdentifier) {
  const {publicationId} = publicationIdentifier
  FileLog.log('navigateToPublication', {...publicationIdentifier})
  const edition = reopenEdition(publicationId)
  const [manifest, startPageIndex]: [AManifest | undefined, number] = yield all([
    call(() => edition.manifest),
    call(getPublicationPageIndex, publicationId),
  ])
  if (!manifest) return

  const currentRoute = getCurrentRouteName()
  if (PLACES_TO_OPEN_FROM.some(place => currentRoute?.includes(place))) {
    prepareFirstPage(manifest, startPageIndex)
    navigate(EAppRouteName.VIEWER, {publicationIdentifier, startPageIndex, navigatedFromTableOfContents: false})
  } else {
    const message = 'Skipped opening publication: current route is not the kiosk or archive'
    const debug = {currentRoute: currentRoute ?? 'none', publicationId}
    NavigationLogger.warn({action: 'NAVIGATE', error: {message, debug}})
  }
  const coordinates: Coordinates | undefined = yield call(() => edition.coordinates)
  if (!coordinates && manifest.hasReadingModeWhichExpectsCoordinates) {
    reportDownloadEvent(EAnalyticsEvent.LOAD_PUBLICATION_COORDINATES_FAILED, publicationIdentifier, {})
  }
}
