import {useSyncExternalStore} from 'react'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'

const {addConnectionStateChangedListener, hasLoaded, isInternetAccessible} = ConnectivityListener
const getState = () => (hasLoaded() ? isInternetAccessible() : undefined)

/** Whether the internet can be reached. Undefined until the system has reported it. */
export const useHasInternet = () => useSyncExternalStore(addConnectionStateChangedListener, getState)

/** Like `useHasInternet`, but false while the state is unknown. */
export const useInternetAccessible = () => useSyncExternalStore(addConnectionStateChangedListener, isInternetAccessible)
