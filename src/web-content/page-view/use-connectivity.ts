import {useEffect, useState} from 'react'

import {FileLog} from '#/core/file-log/file-log'
import {network} from '#/platform/network'
import type {NetworkState} from '#/platform/network.types'

interface Connectivity {
  type: NetworkState['type']
  /** Null while the state of the connection is unknown. */
  hasInternet: boolean | null
}

/**
 * If the device is connected but the internet isn't reachable, the check is repeated after this time in milliseconds. A new
 * connection may need a moment.
 */
const SECOND_LOOK = 10_000

const isAccessible = ({isConnected, isInternetReachable}: NetworkState) => !!isConnected && !!isInternetReachable

/** Reports the state of the connection and its changes. Returns a function that unsubscribes. */
function followConnectivity(tell: (change: Partial<Connectivity>) => void) {
  let secondLook: ReturnType<typeof setTimeout> | undefined
  const forgetSecondLook = () => {
    clearTimeout(secondLook)
    secondLook = undefined
  }
  const lookAgain = async () => {
    const state = await network.fetch()
    if (secondLook) tell({hasInternet: isAccessible(state)})
    forgetSecondLook()
  }
  const end = network.onChange(state => {
    const {type, isConnected, isInternetReachable} = state
    if (type === 'unknown' || isConnected === null || isInternetReachable === null) return tell({hasInternet: null})
    FileLog.log('CONNECTIVITY - internet connection status', {isConnected, isInternetReachable})
    if (isConnected && !isInternetReachable) {
      secondLook ??= setTimeout(lookAgain, SECOND_LOOK)
      return tell({type})
    }
    forgetSecondLook()
    tell({type, hasInternet: isAccessible(state)})
  })
  return () => {
    end()
    forgetSecondLook()
  }
}

export function useConnectivity() {
  const [connectivity, setConnectivity] = useState<Connectivity>({type: 'unknown', hasInternet: null})
  useEffect(() => followConnectivity(change => setConnectivity(known => ({...known, ...change}))), [])
  return connectivity
}
