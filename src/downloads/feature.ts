import {endDownloads, removeEditionsFromState} from '#/backend/chosen-brand-product'
import {editionsOnDevice} from '#/catalogue/editions-on-device'
import {provide} from '#/core/extension-points'
import {type Feature, appEvents} from '#/core/feature'
import {setChecksumSettings} from '#/core/remote-config/receivers'
import {downloadsFlow} from '#/downloads/downloads-flow'
import {describeEditionsOnDevice} from '#/downloads/editions-for-catalogue'
import {lockOpenEditions} from '#/downloads/lifecycle/edition-locks'
import {deleteRecordsOfOldTitle} from '#/downloads/lifecycle/delete-records-of-old-title'
import {deleteAllDownloadRecords} from '#/downloads/publication-queue/cancelling'
import {assetQueueSlice} from '#/downloads/state/asset-queue-state'
import {downloadSlice} from '#/downloads/state/download-state'
import {setConfig} from '#/downloads/transfer/download-config'

export const downloads: Feature = {
  slices: [downloadSlice, assetQueueSlice],
  flow: downloadsFlow,
  provides: [
    provide(editionsOnDevice, describeEditionsOnDevice),
    provide(setChecksumSettings, setConfig),
    provide(endDownloads, deleteAllDownloadRecords),
    provide(removeEditionsFromState, deleteRecordsOfOldTitle),
    provide(appEvents.started, lockOpenEditions),
  ],
}
