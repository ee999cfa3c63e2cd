import {useSyncExternalStore} from 'react'
import {useStore} from 'zustand'

import {globalNavigationStore} from '#/core/navigation/tab-bar-visibility'
import {EAppRouteName} from '#/core/navigation/routes'
import {getScreen} from '#/core/navigation/screen-of'
import {EManifestFormat} from '#/core/reading-formats'
import {useViewerStore} from '#/reader/edition/viewer-store'
import {getReplicaFooterActions} from '#/reader/footer/footer-actions'
import type {PopupSurroundings} from '#/ui/popup/popup-offset'

import {navigatorRef} from './container-ref'

const followState = (listener: () => void) => navigatorRef.addListener('state', listener)
const getTopRoute = () => (navigatorRef.isReady() ? navigatorRef.getRootState()?.routes.at(-1)?.name : undefined)

/** The bars at the bottom of the screen that the popup has to clear. */
export function usePopupSurroundings(): PopupSurroundings {
  const topRoute = useSyncExternalStore(followState, getTopRoute)
  const isTabBarShown = useStore(globalNavigationStore, ({visible}) => visible)
  const isPrinted = useViewerStore(({manifestFormat}) => manifestFormat === EManifestFormat.REPLICA)
  const hasPageFooter = topRoute === EAppRouteName.VIEWER && isPrinted && !!getReplicaFooterActions()
  const bottomBar = topRoute && getScreen(topRoute)?.bottomBar
  return {
    isTabBarVisible: isTabBarShown && (!topRoute || topRoute === EAppRouteName.TAB_NAVIGATOR),
    isArticleViewerOpen: bottomBar === 'article',
    isOnboardingOpen: bottomBar === 'onboarding',
    isActionBarVisible: bottomBar === 'actions' || hasPageFooter,
  }
}
