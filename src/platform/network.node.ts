import type {Network, NetworkState} from './network.types'
import {createEmitter} from './subscription'

const changes = createEmitter<NetworkState>()
let state: NetworkState = {isConnected: true, isInternetReachable: true, type: 'wifi', details: null}

export const setNetworkState = (change: Partial<NetworkState>) => {
  state = {...state, ...change}
  changes.emit(state)
}

export const network: Network = {fetch: async () => state, onChange: changes.subscribe}
