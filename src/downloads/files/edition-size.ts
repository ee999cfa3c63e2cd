import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {getDirectorySizeBytes} from '#/core/file-system/directories'

/** The size of an edition on the device, in bytes. */
export async function getSize(publicationId: string) {
  try {
    const manifest = await getPublicationManifest(publicationId)
    return manifest ? await getDirectorySizeBytes(manifest.publicationFolderPath) : 0
  } catch {
    return 0
  }
}

export const getAllSizes = (ids: PublicationIdentifier[]) => Promise.all(ids.map(({publicationId}) => getSize(publicationId)))
