import type {AManifest} from '#/catalogue/manifest/manifest'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {forgetEdition} from '#/catalogue/open-edition/kept-editions'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

const keyOf = (publicationId: string) => `${ASYNC_STORAGE_PREFIX}_publication_manifest_${publicationId}`

export async function storePublicationManifestData(publicationId: string, data: object) {
  await keyValueStore.setItem(keyOf(publicationId), JSON.stringify(data))
  forgetEdition(publicationId)
}

/**
 * The manifest of an edition on the device, made anew for a caller who may change it; nothing when there is none or it
 * can't be used. Who only reads an edition shares it through `openEdition`.
 */
export async function getPublicationManifest(publicationId: string): Promise<AManifest | undefined> {
  try {
    const text = await keyValueStore.getItem(keyOf(publicationId))
    const manifest = text ? parseManifestData(JSON.parse(text)) : undefined
    // Anything without a version passes for an old manifest.
    return manifest?.publicationId === String(publicationId) ? manifest : undefined
  } catch {
    return undefined
  }
}

/** True also for a manifest that can't be used. */
export const hasStoredManifest = async (publicationId: string) => Boolean(await keyValueStore.getItem(keyOf(publicationId)))

export async function removePublicationManifest(publicationId: string) {
  await keyValueStore.removeItem(keyOf(publicationId))
  forgetEdition(publicationId)
}
