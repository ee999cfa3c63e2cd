import {useSyncExternalStore} from 'react'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'

export const useInternetAccessible = () =>
  useSyncExternalStore(ConnectivityListener.addConnectionStatusChangedListener, ConnectivityListener.isInternetAccessible)
