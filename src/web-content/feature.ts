import type {Feature, Screen} from '#/core/feature'
import {registerLinkRules} from '#/core/navigation/link-rules'
import {moduleReloads} from '#/core/navigation/module-reloads'
import {EAppRouteName} from '#/core/navigation/routes'

import {validateUrl} from './addresses/address-check'
import {useExternalWebContentSessionStore} from './addresses/sessions'
import {registerMessageHandlers} from './bridge/message-dispatcher'
import {handleUnknownErrorRequestMessage, handleUserInformationRequest} from './bridge/simple-requests'
import {externalWebContentSlice} from './module/module-state'

const moduleScreen: Screen = {load: () => import('./module/ExternalWebContentScreen')}

const moduleRoutes = [
  EAppRouteName.EXTERNAL_WEB_CONTENT_DEFAULT,
  EAppRouteName.EXTERNAL_WEB_CONTENT_LIVE_NEWS,
  EAppRouteName.EXTERNAL_WEB_CONTENT_LATEST,
  EAppRouteName.EXTERNAL_WEB_CONTENT_FOR_YOU,
  EAppRouteName.EXTERNAL_WEB_CONTENT_LIFE,
  EAppRouteName.EXTERNAL_WEB_CONTENT_PUZZLES,
  EAppRouteName.EXTERNAL_WEB_CONTENT_PODCAST,
  EAppRouteName.EXTERNAL_WEB_CONTENT_NEWSLETTER,
  EAppRouteName.EXTERNAL_WEB_CONTENT_ACCOUNT,
  EAppRouteName.EXTERNAL_WEB_CONTENT_SEARCH,
  EAppRouteName.EXTERNAL_WEB_CONTENT_WEB_BOOKMARKS,
]

registerLinkRules({validateUrl})
registerMessageHandlers({
  USER_INFORMATION_REQUEST: handleUserInformationRequest,
  UNKNOWN_ERROR_REQUEST: handleUnknownErrorRequestMessage,
})
// A module without a session starts one at its home.
moduleReloads.register((screenRoute, moduleKey = 'default') => {
  if (screenRoute.includes('ExternalWebContent')) {
    useExternalWebContentSessionStore.getState().resetSession(moduleKey)
  }
})

export const webContent: Feature = {
  slices: [externalWebContentSlice],
  screens: {
    ...Object.fromEntries(moduleRoutes.map(route => [route, moduleScreen])),
    [EAppRouteName.EXTERNAL_WEB_CONTENT]: {...moduleScreen, isFull: true},
    [EAppRouteName.WEBVIEW]: {load: () => import('./page-view/WebviewScreen'), isFull: true, needs: {url: 'text'}},
  },
}
