import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {getDownloadCredentials} from '#/backend/downloads/download-credentials'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import {pauseAssetQueue} from '#/downloads/actions'

const CREDENTIALS_REUSE_TIME = 5000
const CONNECTION_CHECK_INTERVAL = 1000
const MAX_CONNECTION_CHECKS = 10

let credentialRefresh: Promise<unknown> | undefined
let connectionWait: Promise<void> | undefined

export function resetSharedWaits() {
  credentialRefresh = undefined
  connectionWait = undefined
}

function pauseQueue(reason: string) {
  FileLog.log(`PAUSE_ASSET_QUEUE - downloadFile - ${reason}`)
  void Store.dispatch(pauseAssetQueue())
}

/**
 * Pauses the queue and renews the credentials once for all files that the server has rejected. `onQueuePaused` is called only for
 * the file that paused the queue. The callers restart the queue as soon as they have fetched one of these files.
 */
export function refreshCredentials(onQueuePaused: () => void) {
  if (!credentialRefresh) {
    pauseQueue('unsuccessful download')
    onQueuePaused()
    const refresh = getDownloadCredentials()
    credentialRefresh = refresh
    const clear = () => {
      // After `resetSharedWaits()`, another refresh may have started.
      if (credentialRefresh === refresh) credentialRefresh = undefined
    }
    const clearLater = () => setTimeout(clear, CREDENTIALS_REUSE_TIME)
    refresh.then(clearLater, clearLater)
  }
  return credentialRefresh
}

/**
 * Pauses the queue and waits until the connection is back. All transfers share this wait, which `pollConnection()` clears at its
 * end. The first transfer that succeeds afterwards restarts the queue. Rejects if the connection stays lost.
 */
export function waitForConnection(onQueuePaused: () => void) {
  if (!connectionWait) {
    pauseQueue('connection failed')
    onQueuePaused()
    connectionWait = pollConnection()
  }
  return connectionWait
}

/**
 * Resolves after the check interval, or as soon as the connection is back. The timer alone isn't enough, because Android suspends
 * timers while the app is in the background.
 */
const waitForNextCheck = () =>
  new Promise<void>(resolve => {
    const finish = () => {
      stopListening()
      clearTimeout(timer)
      resolve()
    }
    const timer = setTimeout(finish, CONNECTION_CHECK_INTERVAL)
    const stopListening = ConnectivityListener.addConnectionStatusChangedListener(
      change => change === EConnectivityChangeStatus.RECONNECTED && finish(),
    )
  })

/** `waitForConnection()` stores the promise of this function in `connectionWait`, so that all transfers share it. */
async function pollConnection() {
  for (let checks = 0; checks < MAX_CONNECTION_CHECKS; checks++) {
    await waitForNextCheck()
    if (await ConnectivityListener.forceIsInternetReachableCheck(/* caller */ 'getNetworkPromise')) {
      connectionWait = undefined
      return
    }
  }
  // Transfers that fail within this time get the same error without another wait.
  setTimeout(() => (connectionWait = undefined), CONNECTION_CHECK_INTERVAL)
  throw new Error('The internet connection was not restored in time')
}
