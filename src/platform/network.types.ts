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
  /** The listener is also called with the current state right after it has been added. */
  onChange: (listener: (state: NetworkState) => void) => Unsubscribe
}
