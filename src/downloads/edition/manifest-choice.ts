import {call, putResolve} from 'redux-saga/effects'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {setPublication} from '#/downloads/actions'
import type {RenewedPart} from '#/downloads/download.types'
import {fetchManifest, getNewestVersion, type JsonPattern} from '#/downloads/edition/fresh-manifest'
import {waitForRemovals} from '#/downloads/lifecycle/removals'
import {selectIsEditionComplete} from '#/downloads/state/page-selectors'
import {
  selectDownloadPublication,
  selectIsDownloaded,
  selectIsOutdated,
  selectPublicationProgressExists,
  selectRenewedPart,
} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/** Returns the stored manifest if the download can continue with it, otherwise a new one. */
export function* smartSelectManifest(patterns: JsonPattern, id: PublicationIdentifier) {
  yield call(waitForRemovals)
  const stored: AManifest | undefined = yield call(findReusableManifest, id, selectNow(selectRenewedPart(id)))
  const manifest: AManifest = stored ?? (yield call(fetchManifest, patterns, id))
  manifest.downloadToken = id.downloadToken
  // The count of a known edition continues.
  if (!stored || !selectNow(selectPublicationProgressExists(id))) yield putResolve(setPublication({manifest, id}))
  return manifest
}

/** Returns undefined if the download has to start with a new manifest. */
export async function findReusableManifest(id: PublicationIdentifier, renewedPart?: RenewedPart) {
  if (renewedPart === 'everything') return undefined
  const manifest = await getPublicationManifest(id.publicationId)
  if (renewedPart === 'lostFiles' || selectNow(selectIsDownloaded(id))) return manifest
  const isAllCounted = selectNow(selectIsEditionComplete(id))
  // Manifests of old releases have no version. A complete edition keeps such a manifest.
  if (!manifest?.issueVersion && isAllCounted) return manifest
  const {isManifestInDoubt, renewal} = selectNow(selectDownloadPublication(id)) ?? {}
  // The edition was complete, but lost its record and files. With this manifest it would count as complete before they are
  // fetched again.
  const isInDoubt = isManifestInDoubt || (manifest?.isWhole && !isAllCounted && !renewal)
  return isInDoubt || manifest?.issueVersion !== getNewestVersion(id, manifest) ? undefined : manifest
}

/** Whether the version that would be fetched now may contain an article that is missing on the device. */
export const isAnotherVersionOffered = async (id: PublicationIdentifier) =>
  selectNow(selectIsOutdated(id)) || !(await findReusableManifest(id))
