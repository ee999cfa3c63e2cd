import {callableModules} from './environment'
import {host, isIos, later} from './host'
import {stub} from './stub'

/** iOS only reports whether the phone is connected to a network, not whether the internet is reachable. */
const read = () => ({
  ...(host.isOnline()
    ? {type: 'wifi', isConnected: true, details: {isConnectionExpensive: false}}
    : {type: 'none', isConnected: false, details: null}),
  ...(!isIos && {isInternetReachable: host.isOnline() && !host.isBehindVpn()}),
})

export const connectionModule = stub({getCurrentState: () => later(read())})

/** Notifies the app of a changed connection. */
export const emitConnectionChange = () =>
  callableModules.RCTDeviceEventEmitter?.().emit!('netInfo.networkStatusDidChange', read())
