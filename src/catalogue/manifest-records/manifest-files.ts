/*
 * Loads two JSON files of an edition from the device: the article positions and the metadata. Both
 * loaders take the file's id from the manifest, turn it into a path and leave the reading to one
 * shared helper. A caller gets undefined both for an edition without the file and for a failed
 * read, but the failed read also logs a warning.
 */
import type {ManifestData} from '#/catalogue/manifest-records/manifest-data'
import {getCoordinatesFilePath, getMetadataFilePath} from '#/catalogue/manifest-records/manifest-paths'
import {readFile} from '#/core/file-system/files'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {getLogger} from '#/core/logging/logger'
import {createLogFields} from '#/core/logging/log-fields'

/** Positions and sizes are in 1/100000 of the page's width and height. */
export interface RecordedCoordinates {
  pages: {
    publicationPageId: number
    content: {contentId: number; startX: number; startY: number; width: number; height: number}[]
  }[]
}

const logger = getLogger('ORBEL_FORMATS')

/**
 * Doesn't reject if reading or parsing fails: the `await` is inside the `try`, so both errors end
 * in the log. The shape of the parsed JSON isn't checked against the types that the callers
 * declare.
 */
async function readJson(path: string, action: string, source: string, debugInfo: Record<string, unknown>) {
  try {
    return JSON.parse(await readFile(path))
  } catch (error) {
    logger.warn({action, error: errorToLogEntry(error), debugInfo, ...createLogFields('orbel_formats', {source})})
  }
}

/** Returns the positions of the articles on the pages. Undefined if the edition has no file with them or it can't be read. */
export async function getCoordinates(manifest: ManifestData): Promise<RecordedCoordinates | undefined> {
  const {contentPackageId, publicationId, coordinatesId} = manifest
  if (!coordinatesId) return undefined
  const debugInfo = {contentPackageId, publicationId, coordinatesId}
  const path = getCoordinatesFilePath(manifest, coordinatesId)
  return readJson(path, 'FAILED_TO_LOAD_PUBLICATION_COORDINATES', 'getCoordinates', debugInfo)
}

export async function getMetadata(manifest: ManifestData): Promise<Record<string, unknown> | undefined> {
  const {contentPackageId, publicationId, metadataId} = manifest
  // No id means that the manifest lists no such asset. That is a normal case, so it returns before
  // anything can be logged.
  if (!metadataId) return undefined
  const debugInfo = {contentPackageId, publicationId, metadataId}
  const path = getMetadataFilePath(manifest, metadataId)
  return readJson(path, 'FAILED_TO_LOAD_PUBLICATION_METADATA', 'getMetadata', debugInfo)
}
