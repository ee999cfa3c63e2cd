import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestVO} from '#/catalogue/manifest/manifest-v0'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import type {RawManifest} from '#/catalogue/manifest/manifest.types'

/** Turns the decoded file of an edition into its manifest; fails when the file can't be used. */
export const parseManifestData = (raw: object): AManifest =>
  ManifestVO.isManifestV0Data(raw) ? new ManifestVO(raw) : new ManifestV1(raw as RawManifest)
