import type {Unsubscribe} from './subscription'

export type NetworkState = {
  /** null if unknown. */
  isConnected: boolean | null
  isInternetReachable: boolean | null
  type: 'none' | 'unknown' | 'cellular' | 'wifi' | 'bluetooth' | 'ethernet' | 'wimax' | 'vpn' | 'other'
  details: {cellularGeneration: '2g' | '3g' | '4g' | '5g' | null; carrier?: string | null} | null
}

export type Network = {
  fetch: () => Promise<NetworkState>
  /** Also calls the listener once with the current state. */
  onChange: (listener: (state: NetworkState) => void) => Unsubscribe
}
