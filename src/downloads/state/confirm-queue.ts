import {createReducer} from '@reduxjs/toolkit'

import {changeBrandproduct} from '#/backend/user/user-info-actions'
import {reset} from '#/core/store/root-actions'
import * as actions from '#/downloads/actions'
import type {ConfirmQueueState, WithDownloads} from '#/downloads/download.types'

const confirmQueueDefaultState: ConfirmQueueState = {queue: {}, downloadsInProgress: {}}

/**
 * What must still be reported to the backend: the downloads in `downloadsInProgress` have no report yet, and the reports in
 * `queue` couldn't be sent.
 */
export const confirmQueueReducer = createReducer(confirmQueueDefaultState, builder => {
  builder
    .addCase(actions.addDownloadInProgress, (state, {payload}) => void (state.downloadsInProgress[payload.downloadID] = payload))
    .addCase(actions.removeDownloadInProgress, (state, {payload}) => void delete state.downloadsInProgress[payload])
    .addCase(actions.addFailedConfirmDownload, (state, {payload}) => void (state.queue[payload.downloadId] = payload))
    .addCase(actions.removeFailedConfirmDownload, (state, {payload}) => void delete state.queue[payload])
    // Despite its name, this action replaces all reports. It is used to remove the oldest ones.
    .addCase(actions.addFailedConfirmDownloads, (state, {payload}) => void (state.queue = payload))
    .addCase(changeBrandproduct, () => confirmQueueDefaultState)
    .addCase(reset, () => confirmQueueDefaultState)
})

export const selectConfirmQueue = (state: WithDownloads) => state.download.confirmQueue.queue
export const selectInProgressDownloads = (state: WithDownloads) => state.download.confirmQueue.downloadsInProgress
