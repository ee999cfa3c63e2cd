import NetInfo, {type NetInfoState} from '@react-native-community/netinfo'

import {connectivityAddress} from './connectivity-address'
import type {Network, NetworkState} from './network.types'

/**
 * An iPhone doesn't tell whether its network leads anywhere: the library finds out, and would ask a stranger. A login page
 * in the way answers with success; a publisher in trouble is at least within reach.
 */
NetInfo.configure({
  reachabilityUrl: connectivityAddress,
  reachabilityMethod: 'GET',
  reachabilityTest: async ({status}) => status === 204 || status >= 400,
})

const toState = (state: NetInfoState): NetworkState => ({
  isConnected: state.isConnected,
  isInternetReachable: state.isInternetReachable ?? null,
  type: state.type,
  details:
    state.type === 'cellular' ? {cellularGeneration: state.details.cellularGeneration, carrier: state.details.carrier} : null,
})

export const network: Network = {
  fetch: async () => toState(await NetInfo.fetch()),
  onChange: listener => NetInfo.addEventListener(state => listener(toState(state))),
}
