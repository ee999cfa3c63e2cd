import type {ConnectionState, ReachabilityReport} from '#/backend/connectivity/connectivity-listener'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'

/** Sends all connectivity checks and states to analytics and to the log file. */
export const ConnectivityWatcherService = {
  init() {
    ConnectivityListener.addInternetNotReachableListener(ConnectivityWatcherService.onInternetNotReachable)
    ConnectivityListener.addConnectionStateChangedListener(ConnectivityWatcherService.onNewConnectionState)
  },

  onInternetNotReachable(report: ReachabilityReport) {
    reportEvent(EAnalyticsEvent.INTERNET_NOT_REACHABLE, {...report, error: stringifyError(report.error)})
  },

  onNewConnectionState(state: ConnectionState) {
    reportEvent(EAnalyticsEvent.INTERNET_STATUS_UPDATED, {...state})
    FileLog.log('ConnectivityService saveNewConnectionState', {...state})
  },
}
