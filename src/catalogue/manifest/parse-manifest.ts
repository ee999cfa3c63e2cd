import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestVO} from '#/catalogue/manifest/manifest-v0'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import type {RawManifest} from '#/catalogue/manifest/manifest.types'
import {EManifestFormat} from '#/core/reading-formats'

const FORMATS = Object.values(EManifestFormat)

function dropNulls<Item extends object>(item: Item, ...lists: (keyof Item)[]) {
  for (const list of lists) if (item[list] === null) delete item[list]
}

/** Some systems write null for a list with nothing in it. */
function dropMissingLists(raw: Pick<RawManifest, 'pages' | 'publicationAssets'>) {
  dropNulls(raw, 'pages', 'publicationAssets')
  for (const page of raw.pages ?? []) {
    dropNulls(page, 'pageAssets', 'content')
    for (const content of page.content ?? []) dropNulls(content, 'contentItems', 'contentAssets')
  }
}

/** Turns the decoded file of an edition into its manifest; fails when the file can't be used. */
export function parseManifestData(raw: object): AManifest {
  dropMissingLists(raw)
  if (ManifestVO.isManifestV0Data(raw)) return new ManifestVO(raw)
  const manifest = new ManifestV1(raw as RawManifest)
  if (!FORMATS.includes(manifest.format)) throw new Error(`Manifest: nothing can show the format ${manifest.format}`)
  return manifest
}
