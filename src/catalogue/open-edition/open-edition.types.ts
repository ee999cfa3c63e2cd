import type {Coordinates} from '#/catalogue/coordinates'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'

/** What an edition of the device says about itself. Everyone holds the same objects: nobody changes them. */
export interface PublicationData {
  manifest: AManifest
  /** Missing, like the coordinates, for an edition that has no such file or a damaged one. */
  metadata?: AMetadata
  coordinates?: Coordinates
}

/** An edition that is being read from the device, or has been. Nothing here fails: what can't be read is missing. */
export interface OpenEdition {
  /** Missing for an edition that isn't on the device. */
  readonly manifest: Promise<AManifest | undefined>
  readonly metadata: Promise<AMetadata | undefined>
  readonly coordinates: Promise<Coordinates | undefined>
  /** All three; nothing without a manifest. */
  readonly data: Promise<PublicationData | undefined>
  /** As much as has been read by now, so that a screen can draw at once. */
  readonly known: Partial<PublicationData> & {readonly isComplete: boolean}
}
