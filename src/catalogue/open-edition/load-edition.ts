import {getMetadata, loadCoordinates} from '#/catalogue/metadata-files'
import {getPublicationManifest} from '#/catalogue/stored-manifests'

import {dropCachedEdition, getCachedEdition, cacheEdition} from './edition-cache'
import type {LoadedEdition, PublicationData} from './load-edition.types'

/**
 * Starts to read an edition from the device. Its files are read and parsed only once, and the result is shared. If there turns
 * out to be no manifest, `readEdition()` removes the edition from the cache, so that the next call tries again.
 */
export function loadEdition(publicationId: string): LoadedEdition {
  const edition = getCachedEdition(publicationId) ?? readEdition(publicationId)
  // If the edition is cached already, this marks it as the most recently used one.
  cacheEdition(publicationId, edition)
  return edition
}

/**
 * Like `loadEdition()`, but reads the files again if one of them was missing the last time, or if another browser window has
 * replaced the edition with a different version.
 */
export function reloadEdition(publicationId: string, version?: number): LoadedEdition {
  const {manifest, metadata, coordinates, areFilesRead} = getCachedEdition(publicationId)?.loadedParts ?? {}
  const lacksFile = (manifest?.metadataFilePath && !metadata) || (manifest?.coordinatesFilePath && !coordinates)
  const isReplaced = version && manifest?.issueVersion && manifest.issueVersion !== version
  if ((areFilesRead && lacksFile) || isReplaced) dropCachedEdition(publicationId)
  return loadEdition(publicationId)
}

type Writable<Type> = {-readonly [Key in keyof Type]: Type[Key]}

/** Starts to read the files of an edition. `loadedParts` contains the data that has been read so far. */
function readEdition(publicationId: string): LoadedEdition {
  const loadedParts: Writable<LoadedEdition['loadedParts']> = {areFilesRead: false}
  const manifest = getPublicationManifest(publicationId).then(storedManifest => {
    loadedParts.manifest = storedManifest
    return storedManifest
  })
  const metadata = manifest.then(async storedManifest => {
    const path = storedManifest?.metadataFilePath
    loadedParts.metadata = path ? await getMetadata(path) : undefined
    return loadedParts.metadata
  })
  const coordinates = manifest.then(async storedManifest => {
    const path = storedManifest?.coordinatesFilePath
    loadedParts.coordinates = path ? await loadCoordinates(path) : undefined
    return loadedParts.coordinates
  })
  const data = Promise.all([manifest, metadata, coordinates]).then((results): PublicationData | undefined => {
    const [storedManifest, storedMetadata, storedCoordinates] = results
    loadedParts.areFilesRead = Boolean(storedManifest)
    return storedManifest && {manifest: storedManifest, metadata: storedMetadata, coordinates: storedCoordinates}
  })
  const edition: LoadedEdition = {manifest, metadata, coordinates, data, loadedParts}
  // An edition without a manifest may still be downloaded, so the next call must read it again.
  void manifest.then(storedManifest => {
    const isCached = getCachedEdition(publicationId) === edition
    if (!storedManifest && isCached) dropCachedEdition(publicationId)
  })
  return edition
}
