import * as engines from '#/analytics/engines/engine-sources'
import * as hub from '#/analytics/hub-sources'
import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {userInfoSlice} from '#/backend/user/user-info-reducer'
import {getConnectionType, isInternetAccessible} from '#/core/device/connection-info'
import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'

import {ConnectivityListener} from './connectivity/connectivity-listener'
import {getUserProperties} from './reporting-info'
import {titleSlice} from './request-scope'
import {getBaseUrl, getOrbelBackendEnvironment} from './requests/backend-addresses'
import {SessionManager} from './session/session-manager'
import {passVisitorIdToPages} from './user/pass-visitor-id-to-pages'

export const backend: Feature = {
  slices: [titleSlice, userInfoSlice],
  flow: userSessionRootFlow,
  provides: [
    provide(getConnectionType, () => ConnectivityListener.getConnectionType()),
    provide(isInternetAccessible, () => ConnectivityListener.isInternetAccessible()),
    provide(hub.getBaseUrl, getBaseUrl),
    provide(hub.getUserPreferences, getUserProperties),
    provide(engines.getBackendEnvironment, getOrbelBackendEnvironment),
    provide(engines.passVisitorIdToPages, passVisitorIdToPages),
    provide(engines.getSessionInfo, () => ({
      lxTag: SessionManager.getLXTag(),
      isDeveloper: SessionManager.getIsDeveloper(),
      isPreview: SessionManager.getIsPreview(),
    })),
  ],
}
