import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {loadCoordinates} from '#/catalogue/metadata-files'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {getPublicationPageIndex} from '#/core/device-keys/reading-positions'
import {FileLog} from '#/core/file-log/file-log'
import {NavigationLogger} from '#/core/logging/typed-loggers'
import {getCurrentRouteName} from '#/core/navigation/current-route'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/vocabularies'
import {reportDownloadEvent} from '#/downloads/edition/download-log'

const PLACES_TO_OPEN_FROM = [EAppRouteName.KIOSK, EAppRouteName.ARCHIVE]

/** Opens an edition where it was left, provided the reader is still where editions are chosen. */
export async function navigateToPublication(publicationIdentifier: PublicationIdentifier) {
  const {publicationId} = publicationIdentifier
  FileLog.log('navigateToPublication', {...publicationIdentifier})
  const manifest = await getPublicationManifest(publicationId)
  if (!manifest) return
  const startPageIndex = await getPublicationPageIndex(publicationId)
  const coordinates = manifest.coordinatesFilePath ? await loadCoordinates(manifest.coordinatesFilePath) : undefined
  if (!coordinates && manifest.isReplica) reportDownloadEvent('LOAD_PUBLICATION_COORDINATES_FAILED', publicationIdentifier, {})

  const currentRoute = getCurrentRouteName()
  if (PLACES_TO_OPEN_FROM.some(place => currentRoute?.includes(place))) {
    return navigate(EAppRouteName.VIEWER, {
      publicationIdentifier,
      startPageIndex,
      coordinates,
      navigatedFromTableOfContents: false,
    })
  }
  const message = 'Skipped opening publication: current route is not the kiosk or archive'
  const debug = {currentRoute: currentRoute ?? 'none', publicationId}
  NavigationLogger.warn({action: 'NAVIGATE', error: {message, debug}})
}
