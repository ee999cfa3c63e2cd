import type {AManifest} from '#/catalogue/manifest/manifest'
import type {StoredManifestFacts} from '#/catalogue/manifest/manifest.types'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {forgetEdition} from '#/catalogue/open-edition/kept-editions'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'
import {keyValueStore} from '#/platform/key-value-store'

const PREFIX = `${ASYNC_STORAGE_PREFIX}_publication_manifest_`
const keyOf = (publicationId: string) => PREFIX + publicationId

/**
 * Manifests of new versions whose files are still arriving. The version before is whole with the stored one, and that
 * stays in force until then, also when the application ends.
 */
const arriving = new Map<string, string>()

export async function storePublicationManifestData(publicationId: string, data: object) {
  await keyValueStore.setItem(keyOf(publicationId), JSON.stringify(data))
  forgetEdition(publicationId)
}

/** From now on the edition is read by this manifest, as far as it has come. */
export function beginNewVersion(publicationId: string, data: object) {
  arriving.set(publicationId, JSON.stringify(data))
  forgetEdition(publicationId)
}

/**
 * All files of an edition have come, which its manifest says from now on; in the same step that of a new version takes the
 * place of the one before. Where there is no room for that, a first download has succeeded all the same.
 */
export async function keepWhole(publicationId: string) {
  const arrived = arriving.get(publicationId)
  try {
    const text = arrived ?? (await getStoredText(publicationId))
    const manifest: StoredManifestFacts | undefined = text ? JSON.parse(text) : undefined
    if (manifest && !manifest.isWhole)
      await keyValueStore.setItem(keyOf(publicationId), JSON.stringify({...manifest, isWhole: true}))
  } catch (error) {
    if (arrived) throw error
    FileLog.warning('A manifest could not be marked as whole', {publicationId, error: stringifyError(error)})
  }
  giveUpNewVersion(publicationId)
}

export function giveUpNewVersion(publicationId: string) {
  if (arriving.delete(publicationId)) forgetEdition(publicationId)
}

function readManifest(publicationId: string, text?: string | null): AManifest | undefined {
  try {
    const manifest = text ? parseManifestData(JSON.parse(text)) : undefined
    // Anything without a version passes for an old manifest.
    return manifest?.publicationId === String(publicationId) ? manifest : undefined
  } catch {
    return undefined
  }
}

const getStoredText = (publicationId: string) => keyValueStore.getLongItem(keyOf(publicationId)).catch(() => null)

/**
 * The manifest of an edition on the device, made anew for a caller who may change it; nothing when there is none or it
 * can't be used. Who only reads an edition shares it through `openEdition`.
 */
export const getPublicationManifest = async (publicationId: string) =>
  readManifest(publicationId, arriving.get(publicationId) ?? (await getStoredText(publicationId)))

/** The one with which an edition is whole, also while a new version of it is arriving. */
export const getManifestInForce = async (publicationId: string) => readManifest(publicationId, await getStoredText(publicationId))

/** All that an edition may be read by: while a new version is arriving there are two. */
export async function getAllManifests(publicationId: string) {
  const texts = [await getStoredText(publicationId), arriving.get(publicationId)]
  return texts.flatMap(text => readManifest(publicationId, text) ?? [])
}

/** True also for a manifest that can't be used. */
export const hasStoredManifest = async (publicationId: string) => Boolean(await keyValueStore.getLongItem(keyOf(publicationId)))

export const getIdsOfStoredManifests = async () =>
  (await keyValueStore.getAllKeys()).filter(key => key.startsWith(PREFIX)).map(key => key.slice(PREFIX.length))

export async function removePublicationManifest(publicationId: string) {
  await keyValueStore.removeItem(keyOf(publicationId))
  forgetEdition(publicationId)
}
