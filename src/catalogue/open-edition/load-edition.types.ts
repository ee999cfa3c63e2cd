import type {Coordinates} from '#/catalogue/coordinates'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'

/** The data of an edition on the device. The objects are shared and must not be modified. */
export interface PublicationData {
  manifest: AManifest
  /** Undefined if the edition has no metadata file or the file is damaged. The same applies to the coordinates. */
  metadata?: AMetadata
  coordinates?: Coordinates
}

/**
 * An edition that is being read from the device, or has been read. The promises never reject: data that can't be read is
 * undefined.
 */
export interface LoadedEdition {
  /** Undefined if the edition isn't on the device. */
  readonly manifest: Promise<AManifest | undefined>
  readonly metadata: Promise<AMetadata | undefined>
  readonly coordinates: Promise<Coordinates | undefined>
  /** Manifest, metadata and coordinates together. Undefined if there is no manifest. */
  readonly data: Promise<PublicationData | undefined>
  /** The data that has been read so far, so that a screen can render it immediately. */
  readonly loadedParts: Partial<PublicationData> & {readonly areFilesRead: boolean}
}
