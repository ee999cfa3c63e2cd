import {useSelector} from 'react-redux'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectUserId} from '#/backend/user/user-selectors'
import {type CatalogueState, selectRecentPublicationCount} from '#/catalogue/publication-lists/list-selectors'
import {config} from '#/core/config/config'
import {useHasInternet} from '#/ui/use-has-internet'

import {chooseGateContent} from './gate-choice'
import {useStartFlags} from './use-start-flags'

/** Returns what to render: the app, the splash screen or the offline screen. */
export function useGateContent() {
  const {remoteConfigInitialized, cmpFlowFinished, selectedBrandproductHasLoaded, splashMinTimeElapsed} = useStartFlags()
  const hasUser = useSelector((state: WithUserInfo) => selectUserId(state) !== 0)
  const hasStoredEditions = useSelector((state: CatalogueState) => selectRecentPublicationCount(state) > 0)
  const isOffline = useHasInternet() === false

  return chooseGateContent({
    showsSplash: config.showSplashScreen,
    splashMinTimeElapsed,
    isReady: remoteConfigInitialized && hasUser && cmpFlowFinished && selectedBrandproductHasLoaded,
    // Without a connection, the app can only start with data that were stored earlier.
    canBecomeReady: !isOffline || hasStoredEditions,
  })
}
