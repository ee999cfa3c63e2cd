import type {Feature} from '#/core/feature'
import {downloadsFlow} from '#/downloads/downloads-flow'
import {assetQueueSlice} from '#/downloads/state/asset-queue-state'
import {downloadSlice} from '#/downloads/state/download-state'

export const downloads: Feature = {
  slices: [downloadSlice, assetQueueSlice],
  flow: downloadsFlow,
}
