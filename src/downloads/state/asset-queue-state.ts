import {createReducer} from '@reduxjs/toolkit'

import {changeBrandproduct} from '#/backend/user/user-info-actions'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'
import {pauseAssetQueue, restartAssetQueue} from '#/downloads/actions'
import type {AssetQueueState, WithAssetQueue} from '#/downloads/download.types'

const defaultState: AssetQueueState = {isPaused: false}

const assetQueueReducer = createReducer(defaultState, builder => {
  builder.addCase(pauseAssetQueue, () => ({isPaused: true})).addCase(restartAssetQueue, () => defaultState)
})

export const assetQueueSlice = defineSlice({
  name: 'assetQueue',
  reducer: assetQueueReducer,
  stored: 'no',
  clearedBy: [changeBrandproduct, reset, switchEnvironments],
})

export const selectIsPaused = (state: WithAssetQueue) => state.assetQueue.isPaused
