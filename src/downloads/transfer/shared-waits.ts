import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {getDownloadCredentials} from '#/backend/downloads/download-credentials'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import {pauseAssetQueue} from '#/downloads/actions'

const CREDENTIALS_STAY_FRESH = 5000
const CONNECTION_CHECK_INTERVAL = 1000
const MAX_CONNECTION_CHECKS = 10

let credentialRefresh: Promise<unknown> | undefined
let connectionWait: Promise<void> | undefined

export function forgetSharedWaits() {
  credentialRefresh = undefined
  connectionWait = undefined
}

function pause(reason: string) {
  FileLog.log(`PAUSE_ASSET_QUEUE - downloadFile - ${reason}`)
  void Store.dispatch(pauseAssetQueue())
}

/**
 * Renews the credentials once for all files that the server has rejected. `onPause` is called only for the file that paused the
 * queue.
 */
export function refreshCredentials(onPause: () => void) {
  if (!credentialRefresh) {
    pause('unsuccessful download')
    onPause()
    const refresh = getDownloadCredentials()
    credentialRefresh = refresh
    const forget = () =>
      setTimeout(() => credentialRefresh === refresh && (credentialRefresh = undefined), CREDENTIALS_STAY_FRESH)
    refresh.then(forget, forget)
  }
  return credentialRefresh
}

/** Waits until the connection is back. All transfers share this wait. Rejects if the connection stays lost. */
export function waitForConnection(onPause: () => void) {
  if (!connectionWait) {
    pause('connection failed')
    onPause()
    connectionWait = pollConnection()
  }
  return connectionWait
}

/**
 * Resolves after the check interval, or as soon as the connection is back. The timer alone isn't enough, because Android suspends
 * timers while the app is in the background.
 */
const nextCheckIsDue = () =>
  new Promise<void>(resolve => {
    const end = () => {
      stopListening()
      clearTimeout(timer)
      resolve()
    }
    const timer = setTimeout(end, CONNECTION_CHECK_INTERVAL)
    const stopListening = ConnectivityListener.addConnectionStatusChangedListener(
      change => change === EConnectivityChangeStatus.RECONNECTED && end(),
    )
  })

async function pollConnection() {
  for (let checks = 0; checks < MAX_CONNECTION_CHECKS; checks++) {
    await nextCheckIsDue()
    if (await ConnectivityListener.forceIsInternetReachableCheck('getNetworkPromise')) {
      connectionWait = undefined
      return
    }
  }
  // Transfers that fail within this time get the same error without another wait.
  setTimeout(() => (connectionWait = undefined), CONNECTION_CHECK_INTERVAL)
  throw new Error('The internet connection was not restored in time')
}
