import {putResolve} from 'redux-saga/effects'

import {FileLog} from '#/core/file-log/file-log'
import {restartAssetQueue} from '#/downloads/actions'

/** Lets the files go on; the log tells who did it. */
export function* restartQueue(source: string) {
  FileLog.log(`RESTART_ASSET_QUEUE - ${source}`)
  yield putResolve(restartAssetQueue())
}
