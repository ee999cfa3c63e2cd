import {useSyncExternalStore} from 'react'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'

const {addConnectionStateChangedListener, hasLoaded, isInternetAccessible} = ConnectivityListener
const getState = () => (hasLoaded() ? isInternetAccessible() : undefined)

/** Whether the internet can be reached; undefined until the system has told. */
export const useHasInternet = () => useSyncExternalStore(addConnectionStateChangedListener, getState)

/** For those to whom an unknown connection is none. */
export const useInternetAccessible = () => useSyncExternalStore(addConnectionStateChangedListener, isInternetAccessible)
