import {call, putResolve} from 'redux-saga/effects'

import type {FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import {isPdf, isPreview} from '#/catalogue/manifest/asset-kinds'
import {isDownloadableCard} from '#/catalogue/manifest/cards'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {RawManifest} from '#/catalogue/manifest/manifest.types'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {beginNewVersion, getPublicationManifest, storePublicationManifestData} from '#/catalogue/stored-manifests'
import {setPublication} from '#/downloads/actions'
import type {RenewedPart} from '#/downloads/download.types'
import {MetaDataManager} from '#/downloads/edition/manifest-client'
import {getJsonUrl} from '#/downloads/files/file-addresses'
import {deleteFromDataFolder} from '#/downloads/lifecycle/delete-from-data-folder'
import {forgetFilesOf} from '#/downloads/lifecycle/forget-files'
import {checkAndCorrectNextGenDownloadState} from '#/downloads/lifecycle/reader-engines'
import {untilNothingIsRemoved} from '#/downloads/lifecycle/removals'
import {
  selectDownloadPublication,
  selectOfferedVersion,
  selectPublicationProgressExists,
  selectRenewedPart,
} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

type Patterns = Pick<FileAddressPatterns, 'jsonPattern'>

/** The stored manifest, if a download goes on with it; else it begins with a fresh one. */
export async function findManifestToGoOn(id: PublicationIdentifier, renewedPart?: RenewedPart) {
  if (renewedPart === 'everything') return undefined
  const manifest = await getPublicationManifest(id.publicationId)
  if (renewedPart === 'lostFiles') return manifest
  const isInDoubt = read(selectDownloadPublication(id))?.isManifestInDoubt
  return isInDoubt || manifest?.issueVersion !== versionFor(id, manifest) ? undefined : manifest
}

/** An edition that no list holds any more has no other version. */
const versionFor = (id: PublicationIdentifier, stored?: AManifest) => read(selectOfferedVersion(id)) ?? stored?.issueVersion

/** The manifest by which an edition is fetched. */
export function* smartSelectManifest(patterns: Patterns, id: PublicationIdentifier) {
  yield call(untilNothingIsRemoved)
  const stored: AManifest | undefined = yield call(findManifestToGoOn, id, read(selectRenewedPart(id)))
  const manifest: AManifest = stored ?? (yield call(fetchManifest, patterns, id))
  manifest.downloadToken = id.downloadToken
  // A known edition goes on counting where it stopped.
  if (!stored || !read(selectPublicationProgressExists(id))) yield putResolve(setPublication({manifest, id}))
  return manifest
}

function* fetchManifest(patterns: Patterns, id: PublicationIdentifier) {
  const {contentPackageId, publicationId} = id
  const address = getJsonUrl(patterns, `GetPublicationManifest-${contentPackageId}-${publicationId}`)
  const answer: RawManifest = yield call(MetaDataManager.getAuthCall, address)
  const before: AManifest | undefined = yield call(getPublicationManifest, publicationId)
  const isRenewal = read(selectRenewedPart(id)) === 'everything'
  const issueVersion = versionFor(id, before)
  const doFilesCount = !isRenewal && before?.issueVersion === issueVersion
  const isInSecondFolder = before && (doFilesCount ? before.isInSecondFolder : !before.isInSecondFolder)
  const data = {...answer, issueVersion, isInSecondFolder}
  const manifest = parseManifestData(data)
  if (manifest.publicationId !== publicationId) throw new Error(`The manifest is of publication ${manifest.publicationId}`)
  requireVisiblePages(manifest)

  if (before && !doFilesCount) {
    yield call(forgetFilesOf, id)
    yield call(deleteFromDataFolder, manifest.publicationFolderPath)
  }
  if (manifest.isNextGen && !manifest.isHtmlBundle) yield call(checkAndCorrectNextGenDownloadState, manifest.readerVersion)
  yield call(isRenewal ? beginNewVersion : storePublicationManifestData, publicationId, data)
  return manifest
}

/** A printed page is drawn from files that have its own id. Those made for the screen may be an article and nothing else. */
function requireVisiblePages({isReplica, pages}: AManifest) {
  const isVisible = ({publicationPageId, pageAssets = [], card}: AManifest['pages'][number]) =>
    (card && isDownloadableCard(card)) ||
    pageAssets.some(asset => (isPdf(asset) || isPreview(asset)) && Number(asset.id) === publicationPageId)
  const blank = isReplica && pages.find(page => !isVisible(page))
  if (blank) throw new Error(`The manifest has nothing to draw for page ${blank.publicationPageId}`)
}
