import type {Feature} from '#/core/feature'
import {downloadsFlow} from '#/downloads/downloads-flow'
import {assetQueueReducer} from '#/downloads/state/asset-queue-state'
import {downloadReducer} from '#/downloads/state/download-state'

export const downloads: Feature = {
  reducers: {download: downloadReducer, assetQueue: assetQueueReducer},
  flow: downloadsFlow,
}
