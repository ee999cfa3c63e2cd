import {createReducer} from '@reduxjs/toolkit'

import * as actions from '#/downloads/actions'
import type {PublicationDownloadState, PublicationDownloadStates} from '#/downloads/download.types'

/** Single articles leave a record whose counts and version say nothing about a whole edition. */
const startingPoint = (state: PublicationDownloadState = {}, isSingleArticleOpen?: boolean): PublicationDownloadState =>
  (state.isSingleArticleOpen || isSingleArticleOpen) && !state.isDownloaded ? {...state, version: undefined, received: 0} : state

export const downloadPublicationsReducer = createReducer({} as PublicationDownloadStates, builder => {
  builder
    .addCase(actions.setDownloadPublicationStart, (states, {payload: {id, isSingleArticleOpen}}) => {
      const state = startingPoint(states[id.publicationId], isSingleArticleOpen)
      states[id.publicationId] = {
        ...state,
        // Links to articles don't know the list that holds the edition.
        downloadToken: id.downloadToken || state.downloadToken,
        contentPackageId: id.contentPackageId,
        error: undefined,
        isDownloading: true,
        isSingleArticleOpen: Boolean(isSingleArticleOpen),
      }
    })
    .addCase(actions.finishedDownloadPublication, (states, {payload: {id, version}}) => {
      const state = states[id.publicationId]
      const isDownloaded = state?.isSingleArticleOpen ? state.isDownloaded : true
      states[id.publicationId] = {...state, isDownloading: false, isDownloaded, version}
    })
    .addCase(actions.cancelPubOrchestratorFromQueue, (states, {payload: id}) => {
      states[id.publicationId] = {...states[id.publicationId], isDownloading: false}
    })
    .addCase(actions.setPublicationFailedDownload, (states, {payload: {id, error}}) => {
      states[id.publicationId] = {...states[id.publicationId], isDownloading: false, error}
    })
    .addCase(actions.increaseReceivedDownloadPublication, (states, {payload: id}) => {
      const state = states[id.publicationId]
      if (state) state.received = (state.received ?? 0) + 1
    })
    .addCase(actions.setTotalDownloadPublication, (states, {payload: {id, payload}}) => {
      states[id.publicationId] = {...states[id.publicationId], ...payload}
    })
    .addCase(actions.removePublicationsStatus, (states, {payload}) => {
      for (const id of payload) delete states[id.publicationId]
    })
    .addCase(actions.downloadReset, () => ({}))
})
