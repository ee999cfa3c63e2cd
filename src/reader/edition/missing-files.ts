import type {PublicationData} from '#/catalogue/open-edition/load-edition.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {ViewerLogger} from '#/core/logging/typed-loggers'
import {selectNow} from '#/downloads/state/select-now'

const warn = (message: string, debug: object) =>
  ViewerLogger.warn({action: 'UNEXPECTED_ERROR', error: {message, debug: {...debug}}})

/** Logs which files of an edition are missing. */
export function reportMissingFiles(id: PublicationIdentifier, data?: PublicationData) {
  const {publicationId} = id
  if (!data) return warn('No manifest found in usePublicationData', {publicationId})
  const {metadataFilePath, coordinatesFilePath, hasReadingModeWhichExpectsCoordinates} = data.manifest
  if (metadataFilePath && !data.metadata) {
    warn('No metadata found in usePublicationData', {publicationId, metadataFilePath})
  }
  if (!coordinatesFilePath || data.coordinates) return
  if (hasReadingModeWhichExpectsCoordinates) {
    const publicationMetadata = selectNow(selectPublication(id))
    reportEvent(EAnalyticsEvent.LOAD_PUBLICATION_COORDINATES_FAILED, {publicationMetadata})
  }
  warn('No coordinates found in usePublicationData', {publicationId, coordinatesFilePath})
}
