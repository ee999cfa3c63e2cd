import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {userInfoSlice} from '#/backend/user/user-info-reducer'
import {getConnectionType, isInternetAccessible} from '#/core/device/connection-info'
import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'

import {ConnectivityListener} from './connectivity/connectivity-listener'
import {titleSlice} from './request-scope'

export const backend: Feature = {
  slices: [titleSlice, userInfoSlice],
  flow: userSessionRootFlow,
  provides: [
    provide(getConnectionType, () => ConnectivityListener.getConnectionType()),
    provide(isInternetAccessible, () => ConnectivityListener.isInternetAccessible()),
  ],
}
