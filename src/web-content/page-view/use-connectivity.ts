import {useEffect, useState} from 'react'

import {FileLog} from '#/core/file-log/file-log'
import {network} from '#/platform/network'
import type {NetworkState} from '#/platform/network.types'

interface Connectivity {
  type: NetworkState['type']
  /** null while nobody knows. */
  hasInternet: boolean | null
}

/** A connection that leads nowhere may just be starting up. */
const SECOND_LOOK = 10_000

const isAccessible = ({isConnected, isInternetReachable}: NetworkState) => !!isConnected && !!isInternetReachable

/** Tells the connection as the system reports it; ends with what it returns. */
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
