import {storePublicationManifestData} from '#/catalogue/stored-manifests'
import {reportFailure} from '#/core/failures/report-failure'
import type {StoredState} from '#/core/store/state-loaded'

import {recordOf} from './change-slice'

/** The manifests leave the state for places of their own. They are there before a state without them is written. */
export async function keepManifests({publications, ...state}: StoredState): Promise<StoredState> {
  const manifests = Object.values(recordOf(publications)).map(recordOf)
  const writes = manifests
    .filter(({publicationId}) => publicationId)
    .map(manifest => storePublicationManifestData(String(manifest.publicationId), manifest))
  for (const write of writes) await write.catch(error => reportFailure('The manifest of an old edition could not be kept', error))
  return state
}
