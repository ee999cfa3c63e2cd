import {call, putResolve} from 'redux-saga/effects'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {typedCall} from '#/core/store/typed-effects'
import {setPublication} from '#/downloads/actions'
import type {RenewedPart} from '#/downloads/download.types'
import {fetchManifest, getNewestVersion, type JsonPattern} from '#/downloads/edition/fresh-manifest'
import {waitForRemovals} from '#/downloads/lifecycle/removals'
import {selectIsEditionComplete} from '#/downloads/state/page-selectors'
import {
  selectDownloadPublication,
  selectIsDownloaded,
  selectIsOutdated,
  selectOfferedVersion,
  selectPublicationProgressExists,
  selectRenewedPart,
} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/** Returns the stored manifest if the download can continue with it, otherwise a new one. */
export function* smartSelectManifest(patterns: JsonPattern, id: PublicationIdentifier) {
  // A removal that is still running could delete the first files of this download.
  yield call(waitForRemovals)
  // `'lostFiles'` or `'everything'` if the edition is already on the device, otherwise undefined.
  const filesToFetchAgain = selectNow(selectRenewedPart(id))
  const reusableManifest = yield* typedCall(findReusableManifest, id, filesToFetchAgain)
  const manifest = reusableManifest ?? (yield* typedCall(fetchManifest, patterns, id))
  // The token is part of `manifest.publicationIdentifier`, but manifest files don't contain it.
  manifest.downloadToken = id.downloadToken
  // `setPublication` resets the count of received files, so it is skipped if the download continues with the stored manifest.
  if (!reusableManifest || !selectNow(selectPublicationProgressExists(id))) yield putResolve(setPublication({manifest, id}))
  return manifest
}

/**
 * Whether the manifest is marked as that of a complete edition (`isWhole`), but the download record says that files are missing.
 * While a complete edition is downloaded again (`renewal`), this is normal.
 */
function isWronglyMarkedAsComplete(id: PublicationIdentifier, manifest: AManifest) {
  const isDownloadedAgain = Boolean(selectNow(selectDownloadPublication(id))?.renewal)
  return manifest.isWhole && !selectNow(selectIsEditionComplete(id)) && !isDownloadedAgain
}

/** Returns undefined if the download has to start with a new manifest. */
export async function findReusableManifest(id: PublicationIdentifier, filesToFetchAgain?: RenewedPart) {
  if (filesToFetchAgain === 'everything') return undefined
  const manifest = await getPublicationManifest(id.publicationId)
  if (!manifest) return undefined
  // The files that are still on the device belong to this manifest.
  if (filesToFetchAgain === 'lostFiles' || selectNow(selectIsDownloaded(id))) return manifest
  // Old releases stored manifests without a version. If all files were received, such a manifest is still used.
  if (!manifest.issueVersion && selectNow(selectIsEditionComplete(id))) return manifest
  const isNewestVersion = manifest.issueVersion === getNewestVersion(selectNow(selectOfferedVersion(id)), manifest)
  // Set if the last download failed, unless the error had nothing to do with the manifest.
  const mayHaveCausedFailure = selectNow(selectDownloadPublication(id))?.isManifestInDoubt
  return isNewestVersion && !mayHaveCausedFailure && !isWronglyMarkedAsComplete(id, manifest) ? manifest : undefined
}

/**
 * Whether a download would fetch a different version than the stored one. The other version may contain articles that are missing
 * from the stored one.
 */
export const isAnotherVersionOffered = async (id: PublicationIdentifier) =>
  selectNow(selectIsOutdated(id)) || !(await findReusableManifest(id))
