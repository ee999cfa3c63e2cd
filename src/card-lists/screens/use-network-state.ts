import {useEffect, useState} from 'react'

import {network} from '#/platform/network'

/** What the system says of the connection; unknown at first. */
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
