import {storePublicationManifestData} from '#/catalogue/stored-manifests'
import {reportFailure} from '#/core/failures/report-failure'
import type {StoredState} from '#/core/store/state-loaded'

import {toRecord} from './change-slice'

/**
 * Moves the manifests from the state into the key-value store. All manifests are written before the state is persisted without
 * them.
 */
export async function moveManifests({publications, ...state}: StoredState): Promise<StoredState> {
  const manifests = Object.values(toRecord(publications)).map(toRecord)
  const writes = manifests
    .filter(({publicationId}) => publicationId)
    .map(manifest => storePublicationManifestData(String(manifest.publicationId), manifest))
  for (const write of writes) await write.catch(error => reportFailure('Failed to move a manifest to the key-value store', error))
  return state
}
