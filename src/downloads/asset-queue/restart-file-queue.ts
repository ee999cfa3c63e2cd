import {putResolve} from 'redux-saga/effects'

import {FileLog} from '#/core/file-log/file-log'
import {restartAssetQueue} from '#/downloads/actions'

/** Restarts the paused queue and logs the reason. */
export function* restartFileQueue(source: string) {
  FileLog.log(`RESTART_ASSET_QUEUE - ${source}`)
  yield putResolve(restartAssetQueue())
}
