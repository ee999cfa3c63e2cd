import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestVO} from '#/catalogue/manifest/manifest-v0'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import type {RawManifest} from '#/catalogue/manifest/manifest.types'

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
  return ManifestVO.isManifestV0Data(raw) ? new ManifestVO(raw) : new ManifestV1(raw as RawManifest)
}
