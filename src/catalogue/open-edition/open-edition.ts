import {getMetadata, loadCoordinates} from '#/catalogue/metadata-files'
import {getPublicationManifest} from '#/catalogue/stored-manifests'

import {dropCachedEdition, getCachedEdition, cacheEdition} from './edition-cache'
import type {OpenEdition, PublicationData} from './open-edition.types'

/**
 * Reads an edition from the device. Its files are read and parsed only once, and the result is shared. If there is no manifest
 * yet, the next call tries again.
 */
export function openEdition(publicationId: string): OpenEdition {
  const edition = getCachedEdition(publicationId) ?? readEdition(publicationId)
  cacheEdition(publicationId, edition)
  return edition
}

/**
 * Like `openEdition()`, but reads the files again if one of them was missing the last time, or if another window has replaced the
 * edition with a different version.
 */
export function reopenEdition(publicationId: string, version?: number): OpenEdition {
  const {manifest, metadata, coordinates, isComplete} = getCachedEdition(publicationId)?.known ?? {}
  const lacksFile = (manifest?.metadataFilePath && !metadata) || (manifest?.coordinatesFilePath && !coordinates)
  const isReplaced = version && manifest?.issueVersion && manifest.issueVersion !== version
  if ((isComplete && lacksFile) || isReplaced) dropCachedEdition(publicationId)
  return openEdition(publicationId)
}

function readEdition(publicationId: string): OpenEdition {
  const known: {-readonly [Key in keyof OpenEdition['known']]: OpenEdition['known'][Key]} = {isComplete: false}
  const manifest = getPublicationManifest(publicationId).then(found => (known.manifest = found))
  const metadata = manifest.then(async found => {
    known.metadata = found?.metadataFilePath ? await getMetadata(found.metadataFilePath) : undefined
    return known.metadata
  })
  const coordinates = manifest.then(async found => {
    known.coordinates = found?.coordinatesFilePath ? await loadCoordinates(found.coordinatesFilePath) : undefined
    return known.coordinates
  })
  const data = Promise.all([manifest, metadata, coordinates]).then(([found, facts, areas]): PublicationData | undefined => {
    known.isComplete = Boolean(found)
    return found && {manifest: found, metadata: facts, coordinates: areas}
  })
  const edition = {manifest, metadata, coordinates, data, known}
  void manifest.then(found => {
    if (!found && getCachedEdition(publicationId) === edition) dropCachedEdition(publicationId)
  })
  return edition
}
