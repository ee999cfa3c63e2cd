import {all} from 'redux-saga/effects'

import {provide} from '#/core/extension-points'
import {appEvents, type Feature, type Screen} from '#/core/feature'
import {validateUrl as isOwnAddress} from '#/core/navigation/link-rules'
import {moduleReloads} from '#/core/navigation/module-reloads'
import {EAppRouteName} from '#/core/navigation/routes'

import {validateUrl} from './addresses/address-check'
import {useExternalWebContentSessionStore} from './addresses/sessions'
import {createLazyHandlers} from './bridge/lazy-handlers'
import {messageHandlers} from './bridge/message-dispatcher'
import {handleLogToOrbel} from './bridge/page-logs'
import {requestTypes} from './bridge/request-types'
import {
  handleShowGlobalNavigationMessage,
  handleUnknownErrorRequestMessage,
  handleUserInformationRequest,
} from './bridge/simple-requests'
import {handleClearedLocalStorage} from './module/cleared-storage'
import {externalWebContentSlice} from './module/module-state'
import {removeOldStorage, userChangeFlow} from './module/user-change-flow'
import {sharedStorageFlow} from './page-storage/storage-flow'

const moduleScreen: Screen = {load: () => import('./module/ExternalWebContentScreen'), isFull: false}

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

/** Resets the session of a module (a tab with a website), so that it starts at the home page again. */
function restartModule(screenRoute: string, moduleKey = 'default') {
  if (screenRoute.includes('ExternalWebContent')) {
    useExternalWebContentSessionStore.getState().resetSession(moduleKey)
  }
}

export const webContent: Feature = {
  slices: [externalWebContentSlice],
  flow: function* () {
    yield all([sharedStorageFlow(), userChangeFlow()])
  },
  provides: [
    provide(isOwnAddress, validateUrl),
    provide(moduleReloads, restartModule),
    provide(appEvents.shown, removeOldStorage),
    provide(messageHandlers, {
      CLEARED_LOCAL_STORAGE: handleClearedLocalStorage,
      LOG_TO_ORBEL: handleLogToOrbel,
      SHOW_GLOBAL_NAVIGATION: handleShowGlobalNavigationMessage,
      USER_INFORMATION_REQUEST: handleUserInformationRequest,
      UNKNOWN_ERROR_REQUEST: handleUnknownErrorRequestMessage,
    }),
    provide(
      messageHandlers,
      createLazyHandlers(requestTypes, async () => (await import('./bridge/page-requests')).pageRequests),
    ),
  ],
  screens: {
    ...Object.fromEntries(moduleRoutes.map(route => [route, moduleScreen])),
    // Displays a website on top of the tabs. Links can't open this screen, because it may have no back button.
    [EAppRouteName.EXTERNAL_WEB_CONTENT]: {...moduleScreen, isFull: true, opensByLink: () => false},
    [EAppRouteName.WEBVIEW]: {load: () => import('./web-views/WebviewScreen'), isFull: true, needs: {url: 'text'}},
  },
}
