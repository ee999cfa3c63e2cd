import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import type {ConnectionState, ReachabilityReport} from '#/backend/connectivity/connectivity-listener'
import {FileLog} from '#/core/file-log/file-log'
import {reportEvent} from '#/core/report-event'
import {stringifyError} from '#/core/stringify-error'

/** Tells analytics and the file log of every check and every state. */
export const ConnectivityWatcherService = {
  init() {
    ConnectivityListener.addInternetNotReachableListener(ConnectivityWatcherService.onInternetNotReachable)
    ConnectivityListener.addConnectionStateChangedListener(ConnectivityWatcherService.onNewConnectionState)
  },

  onInternetNotReachable(report: ReachabilityReport) {
    reportEvent('INTERNET_NOT_REACHABLE', {...report, error: stringifyError(report.error)})
  },

  onNewConnectionState(state: ConnectionState) {
    reportEvent('INTERNET_STATUS_UPDATED', {...state})
    FileLog.log('ConnectivityService saveNewConnectionState', {...state})
  },
}
