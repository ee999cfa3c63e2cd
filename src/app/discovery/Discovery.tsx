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
  const isOnTabs = useIsFocused()
  const unseen = useSelector(selectUnseenDiscoveries)
  const [leaving, setLeaving] = useState<string>()
  const shown = leaving ?? (isOnTabs ? unseen[0] : undefined)
  const item = shown === undefined ? undefined : config.discovery.modals[shown]
  useReports(isOnTabs, unseen, !!item)
  if (!item || shown === undefined) return null

  const putAway = (others: string[] = []) => {
    setLeaving(shown)
    setTimeout(() => setLeaving(undefined), CLOSE_DURATION)
    void Store.dispatch(setDiscoveriesSeen([shown, ...others]))
  }
  const explore = () => {
    putAway()
    const screen = item.primaryButtonNavigationRoute
    if (screen) setTimeout(() => navigate(EAppRouteName.TAB_NAVIGATOR, {screen}), CLOSE_DURATION)
  }
  const skip = () => putAway(item.onSkipHide)
  return <Modal key={shown} item={item} visible={!leaving} onExplore={explore} onSkip={skip} />
}

function useReports(isOnTabs: boolean, unseen: string[], hasItem: boolean) {
  const isStarted = useRef(false)
  useEffect(() => {
    if (!hasItem || isStarted.current) return
    isStarted.current = true
    reportEvent(EAnalyticsEvent.STARTED_FEATURE_DISCOVERY_FLOW)
  }, [hasItem])
  useEffect(() => {
    if (isOnTabs && !unseen.length && isStarted.current) reportEvent(EAnalyticsEvent.FINISHED_FEATURE_DISCOVERY_FLOW)
  }, [isOnTabs, unseen])
}
