import {useEffect, useState} from 'react'

import {network} from '#/platform/network'

/** The network state from the operating system. `null` means unknown. */
export function useNetworkState() {
  const [isConnected, setConnected] = useState<boolean | null>(null)
  const [isInternetReachable, setReachable] = useState<boolean | null>(null)
  useEffect(
    () =>
      network.onChange(state => {
        setConnected(state.isConnected)
        setReachable(state.isInternetReachable)
      }),
    [],
  )
  return {isConnected, isInternetReachable}
}
