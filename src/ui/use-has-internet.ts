import {useSyncExternalStore} from 'react'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'

const getState = () => (ConnectivityListener.hasLoaded() ? ConnectivityListener.isInternetAccessible() : undefined)

/** Whether the internet can be reached; undefined until the system has told. */
export const useHasInternet = () => useSyncExternalStore(ConnectivityListener.addConnectionStateChangedListener, getState)
