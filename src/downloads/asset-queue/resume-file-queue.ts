import {putResolve} from 'redux-saga/effects'

import {FileLog} from '#/core/file-log/file-log'
import {restartAssetQueue} from '#/downloads/actions'

/** Resumes the queue, which a failed transfer may have paused. The `reason` is logged. */
export function* resumeFileQueue(reason: string) {
  FileLog.log(`RESTART_ASSET_QUEUE - ${reason}`)
  yield putResolve(restartAssetQueue())
}
