import {useIsFocused} from '@react-navigation/native'
import {useEffect, useRef, useState} from 'react'
import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import {lazyComponent} from '#/ui/navigation/lazy-component'

import {selectUnseenDiscoveries, setDiscoveriesSeen} from './discovery-slice'

/** Duration of the modal's close animation (ms). The next modal or screen is only opened afterwards. */
const CLOSE_DURATION = 400

const Modal = lazyComponent(() => import('./DiscoveryModalFactory'))

/** Introduces new features to existing users: one modal at a time, and only while the tabs are visible. */
export function Discovery() {
  const isTabNavigatorFocused = useIsFocused()
  const unseenIds = useSelector(selectUnseenDiscoveries)
  const [closingId, setClosingId] = useState<string>()
  // The modal stays mounted during its close animation.
  const displayedId = closingId ?? (isTabNavigatorFocused ? unseenIds[0] : undefined)
  const item = displayedId === undefined ? undefined : config.discovery.modals[displayedId]
  useAnalyticsReports(isTabNavigatorFocused, unseenIds, !!item)
  if (!item || displayedId === undefined) return null

  const closeAndMarkAsSeen = (relatedIds: string[] = []) => {
    setClosingId(displayedId)
    setTimeout(() => setClosingId(undefined), CLOSE_DURATION)
    void Store.dispatch(setDiscoveriesSeen([displayedId, ...relatedIds]))
  }
  const handleExplore = () => {
    closeAndMarkAsSeen()
    const screen = item.primaryButtonNavigationRoute
    if (screen) setTimeout(() => navigate(EAppRouteName.TAB_NAVIGATOR, {screen}), CLOSE_DURATION)
  }
  // `onSkipHide` lists the ids of related features. Users who skip this modal aren't shown those either.
  const handleSkip = () => closeAndMarkAsSeen(item.onSkipHide)
  return <Modal key={displayedId} item={item} visible={!closingId} onExplore={handleExplore} onSkip={handleSkip} />
}

/**
 * Reports to analytics when the first modal is displayed, and when the user has seen all modals. The second event is reported
 * again each time the user returns to the tabs.
 */
function useAnalyticsReports(isTabNavigatorFocused: boolean, unseenModalIds: string[], isModalDisplayed: boolean) {
  const hasReportedStart = useRef(false)
  useEffect(() => {
    if (!isModalDisplayed || hasReportedStart.current) return
    hasReportedStart.current = true
    reportEvent(EAnalyticsEvent.STARTED_FEATURE_DISCOVERY_FLOW)
  }, [isModalDisplayed])
  useEffect(() => {
    const isFinished = isTabNavigatorFocused && !unseenModalIds.length && hasReportedStart.current
    if (isFinished) reportEvent(EAnalyticsEvent.FINISHED_FEATURE_DISCOVERY_FLOW)
  }, [isTabNavigatorFocused, unseenModalIds])
}
