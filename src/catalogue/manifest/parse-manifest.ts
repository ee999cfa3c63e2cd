import type {AManifest} from '#/catalogue/manifest/manifest'
import type {RawManifest} from '#/catalogue/manifest/manifest.types'
import {ManifestVO} from '#/catalogue/manifest/manifest-v0'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {EManifestFormat} from '#/core/config/reading-formats'

const FORMATS = Object.values(EManifestFormat)

function removeNulls<Item extends object>(item: Item, ...keys: (keyof Item)[]) {
  for (const key of keys) if (item[key] === null) delete item[key]
}

/** Some backends send `null` for missing parts. */
function removeNullFields(raw: Pick<RawManifest, 'pages' | 'publicationAssets'>) {
  removeNulls(raw, 'pages', 'publicationAssets')
  for (const page of raw.pages ?? []) {
    removeNulls(page, 'pageCategory', 'pageAssets', 'content')
    if (page.card) removeNulls(page.card, 'content')
    for (const content of page.content ?? []) removeNulls(content, 'contentItems', 'contentAssets')
  }
}

/** Creates the manifest object from a parsed manifest file. Throws if the file can't be used. */
export function parseManifestData(raw: object): AManifest {
  removeNullFields(raw)
  // Version 0 is the manifest of old editions. The class name ends in the letter O.
  if (ManifestVO.isManifestV0Data(raw)) return new ManifestVO(raw)
  const manifest = new ManifestV1(raw as RawManifest)
  if (!FORMATS.includes(manifest.format)) throw new Error(`Manifest: unsupported format ${manifest.format}`)
  return manifest
}
