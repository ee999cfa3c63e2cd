import {callable} from './environment'
import {host, isIos, later} from './host'
import {stub} from './stub'

/** An iPhone knows of the network alone, not of what lies behind it. */
const read = () => ({
  ...(host.isOnline()
    ? {type: 'wifi', isConnected: true, details: {isConnectionExpensive: false}}
    : {type: 'none', isConnected: false, details: null}),
  ...(!isIos && {isInternetReachable: host.isOnline()}),
})

export const connectionModule = stub({getCurrentState: () => later(read())})

/** The connection has come or gone. */
export const tellConnection = () => callable.RCTDeviceEventEmitter?.().emit!('netInfo.networkStatusDidChange', read())
