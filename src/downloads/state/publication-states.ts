import {createReducer} from '@reduxjs/toolkit'

import * as actions from '#/downloads/actions'
import type {PublicationDownloadState, PublicationDownloadStates} from '#/downloads/download.types'

/** After a download of a single article, the count and version in the record don't apply to the whole edition. */
function resetCountAfterArticle(state: PublicationDownloadState = {}, isSingleArticleOpen?: boolean): PublicationDownloadState {
  const isForArticle = state.isSingleArticleOpen || isSingleArticleOpen
  return isForArticle && !state.isDownloaded ? {...state, version: undefined, received: 0} : state
}

/** After a cancel or a failure, an edition that was already on the device gets its previous record back. */
const getInterruptedRecord = (state?: PublicationDownloadState): PublicationDownloadState => ({
  ...(state?.renewal?.before ?? state),
  isDownloading: false,
})

/**
 * Returns the version of an edition after a download, normally that of its manifest. If only lost files were fetched again, the
 * edition keeps the version from before (`renewal.before`). The other versions are needed because old releases stored records and
 * manifests without one.
 */
function getFinishedVersion({renewal, version: recordedVersion}: PublicationDownloadState, manifestVersion?: number) {
  if (renewal?.part === 'lostFiles') return renewal.before.version ?? manifestVersion
  return manifestVersion ?? recordedVersion
}

/**
 * Returns the record after a successful download. A single article doesn't make the whole edition count as downloaded. `renewal`
 * is set if the edition was already on the device, and either its lost files or all files were fetched again.
 */
function getFinishedRecord(record: PublicationDownloadState = {}, manifestVersion?: number): PublicationDownloadState {
  const {renewal, ...state} = record
  const {isSingleArticleOpen, isDownloaded} = state
  // The user opened an article whose files were lost. Only these were fetched again, so the previous record still applies.
  if (renewal && isSingleArticleOpen) return renewal.before
  return {
    ...state,
    isDownloading: false,
    isDownloaded: isSingleArticleOpen ? isDownloaded : true,
    version: getFinishedVersion(record, manifestVersion),
  }
}

/** Errors that don't concern the manifest: a lost connection, full storage, or an edition that is missing in the catalogue. */
const ERRORS_UNRELATED_TO_MANIFEST = ['E03004', 'E03005', 'E03006', 'E04001']
const isRelatedToManifest = (error: unknown) =>
  !ERRORS_UNRELATED_TO_MANIFEST.includes((error as {code?: string} | undefined)?.code ?? '')

export const stopAllDownloads = (states: PublicationDownloadStates): PublicationDownloadStates =>
  Object.fromEntries(Object.entries(states).map(([id, state]) => [id, getInterruptedRecord(state)]))

export const downloadPublicationsReducer = createReducer({} as PublicationDownloadStates, builder => {
  builder
    .addCase(actions.setDownloadPublicationStart, (states, {payload: {id, isSingleArticleOpen}, meta}) => {
      const state = resetCountAfterArticle(states[id.publicationId], isSingleArticleOpen)
      states[id.publicationId] = {
        ...state,
        // Links to articles don't contain the token of the publication list.
        downloadToken: id.downloadToken || state.downloadToken,
        contentPackageId: id.contentPackageId,
        // Fetching the missing files of a downloaded edition doesn't restart the retention period.
        askedAt: state.isDownloaded ? state.askedAt : meta.askedAt,
        error: undefined,
        isDownloading: true,
        isSingleArticleOpen: Boolean(isSingleArticleOpen),
      }
    })
    .addCase(actions.renewPublication, (states, {payload: {id, part}, meta}) => {
      // The edition doesn't count as downloaded until its files are received again.
      const {isDownloaded: _, ...state} = states[id.publicationId] ?? {}
      const before = {...states[id.publicationId], isDownloading: false, isSingleArticleOpen: false}
      const askedAt = part === 'everything' ? meta.askedAt : state.askedAt
      states[id.publicationId] = {...state, askedAt, received: 0, renewal: {part, before}}
    })
    .addCase(actions.finishedDownloadPublication, (states, {payload: {id, version}}) => {
      states[id.publicationId] = getFinishedRecord(states[id.publicationId], version)
    })
    .addCase(actions.cancelPubOrchestratorFromQueue, (states, {payload: id}) => {
      states[id.publicationId] = getInterruptedRecord(states[id.publicationId])
    })
    .addCase(actions.setPublicationFailedDownload, (states, {payload: {id, error}}) => {
      const state = {...getInterruptedRecord(states[id.publicationId]), error}
      if (!state.isDownloaded && isRelatedToManifest(error)) state.isManifestInDoubt = true
      states[id.publicationId] = state
    })
    .addCase(actions.setPublication, (states, {payload: {id}}) => {
      delete states[id.publicationId]?.isManifestInDoubt
    })
    .addCase(actions.increaseReceivedDownloadPublication, (states, {payload: id}) => {
      const state = states[id.publicationId]
      if (state) state.received = (state.received ?? 0) + 1
    })
    .addCase(actions.setTotalDownloadPublication, (states, {payload: {id, payload}, meta}) => {
      // If the edition has no record yet, for example because it was found on the device, its retention period starts now: `meta`
      // contains the current time.
      states[id.publicationId] = {...(states[id.publicationId] ?? meta), ...payload}
    })
    .addCase(actions.removePublicationsStatus, (states, {payload}) => {
      for (const id of payload) delete states[id.publicationId]
    })
    .addCase(actions.downloadReset, () => ({}))
})
