import type {AManifest} from '#/catalogue/manifest/manifest'
import type {StoredManifestFields} from '#/catalogue/manifest/manifest.types'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {dropCachedEdition} from '#/catalogue/open-edition/edition-cache'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'
import {keyValueStore} from '#/platform/key-value-store'

const PREFIX = `${ASYNC_STORAGE_PREFIX}_publication_manifest_`
const getStorageKey = (publicationId: string) => PREFIX + publicationId

/**
 * Manifests of new versions that are still being downloaded. They are only kept in memory, so if the process is killed, the
 * stored manifest of the previous, complete version is used.
 */
const pendingManifests = new Map<string, string>()

export async function storePublicationManifestData(publicationId: string, data: object) {
  await keyValueStore.setItem(getStorageKey(publicationId), JSON.stringify(data))
  dropCachedEdition(publicationId)
}

/** Uses this manifest for the edition from now on, even before all files of the new version are downloaded. */
export function startNewVersion(publicationId: string, data: object) {
  pendingManifests.set(publicationId, JSON.stringify(data))
  dropCachedEdition(publicationId)
}

/**
 * Called when all files of an edition are downloaded. Marks its manifest as complete and stores it, which replaces the manifest
 * of a previous version. If a manifest that is already stored can't be marked, the error is only logged.
 */
export async function markAsComplete(publicationId: string) {
  const pendingText = pendingManifests.get(publicationId)
  try {
    const text = pendingText ?? (await getStoredText(publicationId))
    const manifest: StoredManifestFields | undefined = text ? JSON.parse(text) : undefined
    // The manifest of a new version isn't marked yet, so it is always stored here.
    if (manifest && !manifest.isWhole)
      await keyValueStore.setItem(getStorageKey(publicationId), JSON.stringify({...manifest, isWhole: true}))
  } catch (error) {
    if (pendingText) throw error
    FileLog.warning('Failed to mark a manifest as complete', {publicationId, error: stringifyError(error)})
  }
  // The new version is stored now, so its copy in memory is no longer needed.
  discardNewVersion(publicationId)
}

export function discardNewVersion(publicationId: string) {
  if (pendingManifests.delete(publicationId)) dropCachedEdition(publicationId)
}

function readManifest(publicationId: string, text?: string | null): AManifest | undefined {
  try {
    const manifest = text ? parseManifestData(JSON.parse(text)) : undefined
    // Any object without a version is parsed as an old manifest, so the id is checked as well.
    return manifest?.publicationId === String(publicationId) ? manifest : undefined
  } catch {
    return undefined
  }
}

const getStoredText = (publicationId: string) =>
  keyValueStore.getItemWithoutBlocking(getStorageKey(publicationId)).catch(() => null)

/**
 * Returns a new manifest object that the caller may modify. Returns undefined if the edition has no valid manifest. To read an
 * edition without modifying it, use `loadEdition()`.
 */
export const getPublicationManifest = async (publicationId: string) =>
  readManifest(publicationId, pendingManifests.get(publicationId) ?? (await getStoredText(publicationId)))

/** The manifest of the complete version, even while a new version is being downloaded. */
export const getCompleteManifest = async (publicationId: string) =>
  readManifest(publicationId, await getStoredText(publicationId))

/** All manifests that may be used to read an edition. There are two while a new version is being downloaded. */
export async function getAllManifests(publicationId: string) {
  const texts = [await getStoredText(publicationId), pendingManifests.get(publicationId)]
  return texts.flatMap(text => readManifest(publicationId, text) ?? [])
}

/** Also returns true if the manifest is invalid. */
export const hasStoredManifest = async (publicationId: string) =>
  Boolean(await keyValueStore.getItemWithoutBlocking(getStorageKey(publicationId)))

export const getIdsOfStoredManifests = async () =>
  (await keyValueStore.getAllKeys()).filter(key => key.startsWith(PREFIX)).map(key => key.slice(PREFIX.length))

export async function removePublicationManifest(publicationId: string) {
  await keyValueStore.removeItem(getStorageKey(publicationId))
  dropCachedEdition(publicationId)
}
