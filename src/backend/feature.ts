import * as engines from '#/analytics/engines/engine-sources'
import * as hub from '#/analytics/hub-sources'
import {userSessionRootFlow} from '#/backend/flows/user-session-flow'
import {userInfoSlice} from '#/backend/user/user-info-reducer'
import {getConnectionType, isInternetAccessible} from '#/core/device/connection-facts'
import type {Feature} from '#/core/feature'
import {provide} from '#/core/seam'

import {titleSlice} from './request-scope'
import {ConnectivityListener} from './connectivity/connectivity-listener'
import {describeReader} from './reporting-facts'
import {getBaseUrl, getOrbelBackendEnvironment} from './requests/backend-addresses'
import {SessionManager} from './session/session-manager'
import {tellPagesOfVisitor} from './user/tell-pages-of-visitor'

export const backend: Feature = {
  slices: [titleSlice, userInfoSlice],
  flow: userSessionRootFlow,
  provides: [
    provide(getConnectionType, () => ConnectivityListener.getConnectionType()),
    provide(isInternetAccessible, () => ConnectivityListener.isInternetAccessible()),
    provide(hub.getBaseUrl, getBaseUrl),
    provide(hub.getReaderFacts, describeReader),
    provide(engines.getBackendEnvironment, getOrbelBackendEnvironment),
    provide(engines.tellPagesOfVisitor, tellPagesOfVisitor),
    provide(engines.getSessionFacts, () => ({
      lxTag: SessionManager.getLXTag(),
      isDeveloper: SessionManager.getIsDeveloper(),
      isPreview: SessionManager.getIsPreview(),
    })),
  ],
}
