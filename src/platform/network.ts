import NetInfo, {type NetInfoState} from '@react-native-community/netinfo'

import type {Network, NetworkState} from './network.types'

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
