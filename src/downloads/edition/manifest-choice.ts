import {call, putResolve} from 'redux-saga/effects'

import type {FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest, storePublicationManifestData} from '#/catalogue/stored-manifests'
import {setPublication} from '#/downloads/actions'
import {MetaDataManager} from '#/downloads/edition/manifest-client'
import {getJsonUrl} from '#/downloads/files/file-addresses'
import {checkAndCorrectNextGenDownloadState} from '#/downloads/lifecycle/reader-engines'
import {untilNothingIsRemoved} from '#/downloads/lifecycle/removals'
import {selectPublicationProgressExists, selectRenewedPart} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

/** The stored manifest of an edition, else a fresh one, which is stored. */
export function* smartSelectManifest(patterns: Pick<FileAddressPatterns, 'jsonPattern'>, id: PublicationIdentifier) {
  yield call(untilNothingIsRemoved)
  const isOutdated = read(selectRenewedPart(id)) === 'everything'
  const stored: AManifest | undefined = isOutdated ? undefined : yield call(getPublicationManifest, id.publicationId)
  const manifest: AManifest = stored ?? (yield call(fetchManifest, patterns, id))
  manifest.downloadToken = id.downloadToken
  // A known edition goes on counting where it stopped.
  if (!stored || !read(selectPublicationProgressExists(id))) yield putResolve(setPublication({manifest, id}))
  return manifest
}

function* fetchManifest(
  patterns: Pick<FileAddressPatterns, 'jsonPattern'>,
  {contentPackageId, publicationId}: PublicationIdentifier,
) {
  const address = getJsonUrl(patterns, `GetPublicationManifest-${contentPackageId}-${publicationId}`)
  const data: object = yield call(MetaDataManager.getAuthCall, address)
  const manifest = parseManifestData(data)
  if (manifest.publicationId !== publicationId) throw new Error(`The manifest is of publication ${manifest.publicationId}`)
  if (manifest.isNextGen && !manifest.isHtmlBundle) yield call(checkAndCorrectNextGenDownloadState, manifest.readerVersion)
  yield call(storePublicationManifestData, publicationId, data)
  return manifest
}
