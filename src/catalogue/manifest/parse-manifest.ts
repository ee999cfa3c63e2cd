import type {AManifest} from '#/catalogue/manifest/manifest'
import type {RawManifest} from '#/catalogue/manifest/manifest.types'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'

/** Turns the decoded file of an edition into its manifest; fails when the file can't be used. */
export function parseManifestData(raw: object): AManifest {
  if (!Object.hasOwn(raw, 'manifestVersion')) throw new Error('The manifest has no version')
  return new ManifestV1(raw as RawManifest)
}
