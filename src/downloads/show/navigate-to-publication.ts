import {EAnalyticsEvent} from '#/core/events/event-names'
import {all, call} from 'redux-saga/effects'

import type {AManifest} from '#/catalogue/manifest/manifest'
import {type Coordinates, loadCoordinates} from '#/catalogue/metadata-files'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {getPublicationPageIndex} from '#/core/device-keys/reading-positions'
import {FileLog} from '#/core/file-log/file-log'
import {NavigationLogger} from '#/core/logging/typed-loggers'
import {getCurrentRouteName} from '#/core/navigation/current-route'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {reportDownloadEvent} from '#/downloads/edition/download-log'

const PLACES_TO_OPEN_FROM = [EAppRouteName.KIOSK, EAppRouteName.ARCHIVE]

/** Opens an edition where it was left, provided the reader is still where editions are chosen. */
export function* navigateToPublication(publicationIdentifier: PublicationIdentifier) {
  const {publicationId} = publicationIdentifier
  FileLog.log('navigateToPublication', {...publicationIdentifier})
  const [manifest, startPageIndex]: [AManifest | undefined, number] = yield all([
    call(getPublicationManifest, publicationId),
    call(getPublicationPageIndex, publicationId),
  ])
  if (!manifest) return
  const {coordinatesFilePath, hasReadingModeWhichExpectsCoordinates} = manifest
  const coordinates: Coordinates | undefined = coordinatesFilePath ? yield call(loadCoordinates, coordinatesFilePath) : undefined
  if (!coordinates && hasReadingModeWhichExpectsCoordinates) {
    reportDownloadEvent(EAnalyticsEvent.LOAD_PUBLICATION_COORDINATES_FAILED, publicationIdentifier, {})
  }

  const currentRoute = getCurrentRouteName()
  if (PLACES_TO_OPEN_FROM.some(place => currentRoute?.includes(place))) {
    navigate(EAppRouteName.VIEWER, {publicationIdentifier, startPageIndex, coordinates, navigatedFromTableOfContents: false})
    return
  }
  const message = 'Skipped opening publication: current route is not the kiosk or archive'
  const debug = {currentRoute: currentRoute ?? 'none', publicationId}
  NavigationLogger.warn({action: 'NAVIGATE', error: {message, debug}})
}
