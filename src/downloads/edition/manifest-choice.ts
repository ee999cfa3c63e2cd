import {call, putResolve} from 'redux-saga/effects'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {setPublication} from '#/downloads/actions'
import type {RenewedPart} from '#/downloads/download.types'
import {fetchManifest, getNewestVersion, type JsonPattern} from '#/downloads/edition/fresh-manifest'
import {untilNothingIsRemoved} from '#/downloads/lifecycle/removals'
import {isWholeEditionHere} from '#/downloads/state/page-selectors'
import {
  selectDownloadPublication,
  selectIsDownloaded,
  selectIsOutdated,
  selectPublicationProgressExists,
  selectRenewedPart,
} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/** The manifest by which an edition is fetched: the stored one, if the download can go on with it, else a fresh one. */
export function* smartSelectManifest(patterns: JsonPattern, id: PublicationIdentifier) {
  yield call(untilNothingIsRemoved)
  const stored: AManifest | undefined = yield call(findManifestToGoOn, id, selectNow(selectRenewedPart(id)))
  const manifest: AManifest = stored ?? (yield call(fetchManifest, patterns, id))
  manifest.downloadToken = id.downloadToken
  // A known edition goes on counting where it stopped.
  if (!stored || !selectNow(selectPublicationProgressExists(id))) yield putResolve(setPublication({manifest, id}))
  return manifest
}

/** Nothing when a download will begin with a fresh manifest. */
export async function findManifestToGoOn(id: PublicationIdentifier, renewedPart?: RenewedPart) {
  if (renewedPart === 'everything') return undefined
  const manifest = await getPublicationManifest(id.publicationId)
  if (renewedPart === 'lostFiles' || selectNow(selectIsDownloaded(id))) return manifest
  const isAllCounted = selectNow(isWholeEditionHere(id))
  // Those of old installations don't say their version: whoever has a whole edition keeps it.
  if (!manifest?.issueVersion && isAllCounted) return manifest
  const {isManifestInDoubt, renewal} = selectNow(selectDownloadPublication(id)) ?? {}
  // One that was whole, and has lost its files with its record, must not pass for whole while they come again.
  const isInDoubt = isManifestInDoubt || (manifest?.isWhole && !isAllCounted && !renewal)
  return isInDoubt || manifest?.issueVersion !== getNewestVersion(id, manifest) ? undefined : manifest
}

/** Whether an article that the edition on the device lacks may be in the version that would be fetched now. */
export const isAnotherVersionOffered = async (id: PublicationIdentifier) =>
  selectNow(selectIsOutdated(id)) || !(await findManifestToGoOn(id))
