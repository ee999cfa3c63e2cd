import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'
import {type Coordinates, getMetadata, loadCoordinates} from '#/catalogue/metadata-files'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {ViewerLogger} from '#/core/logging/typed-loggers'
import {read} from '#/downloads/state/read-state'

/** What a screen needs to show an edition of the device. */
export interface PublicationData {
  manifest: AManifest
  metadata?: AMetadata
  coordinates?: Coordinates
}

const warn = (message: string, debug: object) =>
  ViewerLogger.warn({action: 'UNEXPECTED_ERROR', error: {message, debug: {...debug}}})

/**
 * Nothing for an edition that isn't on the device. Metadata and coordinates may be missing; they come later than
 * the manifest, which is handed out as soon as it is there.
 */
export async function loadPublicationData(
  id: PublicationIdentifier,
  onManifest?: (manifest: AManifest) => void,
): Promise<PublicationData | undefined> {
  const {publicationId} = id
  const manifest = await getPublicationManifest(publicationId)
  if (!manifest) {
    warn('No manifest found in usePublicationData', {publicationId})
    return undefined
  }
  onManifest?.(manifest)
  const [metadata, coordinates] = await Promise.all([loadKnownMetadata(manifest), loadKnownCoordinates(manifest, id)])
  return {manifest, metadata, coordinates}
}

async function loadKnownMetadata({metadataFilePath, publicationId}: AManifest) {
  if (!metadataFilePath) return undefined
  const metadata = await getMetadata(metadataFilePath)
  if (!metadata) warn('No metadata found in usePublicationData', {publicationId, metadataFilePath})
  return metadata
}

async function loadKnownCoordinates(manifest: AManifest, id: PublicationIdentifier) {
  const {coordinatesFilePath, publicationId} = manifest
  if (!coordinatesFilePath) return undefined
  const coordinates = await loadCoordinates(coordinatesFilePath)
  if (coordinates) return coordinates
  if (manifest.hasReadingModeWhichExpectsCoordinates) {
    const publicationMetadata = read(selectPublication(id))
    reportEvent(EAnalyticsEvent.LOAD_PUBLICATION_COORDINATES_FAILED, {publicationMetadata})
  }
  warn('No coordinates found in usePublicationData', {publicationId, coordinatesFilePath})
}
