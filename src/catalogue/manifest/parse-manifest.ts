import type {AManifest} from '#/catalogue/manifest/manifest'
import type {RawManifest} from '#/catalogue/manifest/manifest.types'
import {ManifestVO} from '#/catalogue/manifest/manifest-v0'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {EManifestFormat} from '#/core/config/reading-formats'

const FORMATS = Object.values(EManifestFormat)

function dropNulls<Item extends object>(item: Item, ...parts: (keyof Item)[]) {
  for (const part of parts) if (item[part] === null) delete item[part]
}

/** Some backends send `null` for missing parts. */
function dropMissingParts(raw: Pick<RawManifest, 'pages' | 'publicationAssets'>) {
  dropNulls(raw, 'pages', 'publicationAssets')
  for (const page of raw.pages ?? []) {
    dropNulls(page, 'pageCategory', 'pageAssets', 'content')
    if (page.card) dropNulls(page.card, 'content')
    for (const content of page.content ?? []) dropNulls(content, 'contentItems', 'contentAssets')
  }
}

/** Creates the manifest object from a parsed manifest file. Throws if the file can't be used. */
export function parseManifestData(raw: object): AManifest {
  dropMissingParts(raw)
  if (ManifestVO.isManifestV0Data(raw)) return new ManifestVO(raw)
  const manifest = new ManifestV1(raw as RawManifest)
  if (!FORMATS.includes(manifest.format)) throw new Error(`Manifest: unsupported format ${manifest.format}`)
  return manifest
}
