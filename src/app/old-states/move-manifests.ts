import {storePublicationManifestData} from '#/catalogue/stored-manifests'
import {reportFailure} from '#/core/failures/report-failure'
import type {StoredState} from '#/core/store/state-loaded'

import {type Fields, toRecord} from './change-slice'

/**
 * Moves the manifests from the state into the key-value store. All manifests are written before the state is persisted without
 * them. If a manifest can't be written, its edition must be downloaded again.
 */
export async function moveManifests({publications, ...state}: StoredState): Promise<StoredState> {
  const manifests = Object.values(toRecord(publications)).map(toRecord)
  const storeManifest = (manifest: Fields) =>
    storePublicationManifestData(String(manifest.publicationId), manifest).catch(error =>
      reportFailure('Failed to move a manifest to the key-value store', error),
    )
  await Promise.all(manifests.filter(({publicationId}) => publicationId).map(storeManifest))
  return state
}
