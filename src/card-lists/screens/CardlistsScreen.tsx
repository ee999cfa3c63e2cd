import {type ParamListBase, type RouteProp, useNavigation, useRoute} from '@react-navigation/native'
import type {BottomTabNavigationProp} from '@react-navigation/bottom-tabs'
import {useEffect} from 'react'

import {getAnalyticsCardlistScreenName} from '#/card-lists/card-list-config'
import {getBackendListUrl} from '#/card-lists/backend-list-url'
import type {AppModuleConfig} from '#/core/config/groups/navigation'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {isPartOfMore} from '#/core/navigation/modules'
import {getCurrentRouteIncludingRoot, navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {useInAppMessageListener} from '#/notifications/in-app-messages/use-in-app-message-listener'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'

import {CardlistScreen} from './CardlistScreen'
import {CardlistHeaderLogoLeft, CardlistHeaderLogoMiddle, CardListsBackButton} from './header-parts'
import {useScreenViewEvent} from './use-screen-view-event'

type Params = Partial<AppModuleConfig> & {rootScreenName?: string; url?: string; name?: string}

/** A module (a tab of the app) that shows card lists. */
export default function CardlistsScreen() {
  const {name: routeName, params = {}} = useRoute<RouteProp<Record<string, Params | undefined>>>()
  const {url, rootScreenName} = params
  const navigation = useNavigation<BottomTabNavigationProp<ParamListBase>>()
  const screenName = getAnalyticsCardlistScreenName(routeName)
  const isInMoreTab = isPartOfMore(routeName)

  // Stores in which tab the user opened the card lists. The cards read this parameter for their analytics events.
  useEffect(() => {
    if (!rootScreenName) navigation.setParams({rootScreenName: getCurrentRouteIncludingRoot()})
  }, [navigation, rootScreenName])
  useInAppMessageListener()
  useHardwareBack(() => {
    if (isInMoreTab) navigate(EAppRouteName.MORE)
    return isInMoreTab
  })
  // `rootScreenName` is still undefined when the first event is reported: the new parameter is only available in the next render.
  useScreenViewEvent(screenName, () => ({routeName, rootScreenName: getCurrentRouteIncludingRoot()}))

  const handleBackPress = () => {
    reportEvent(EAnalyticsEvent.CLICKED_CARDLISTS_BACK, {screenName, rootScreenName})
    navigate(EAppRouteName.MORE)
  }
  const {left = 'empty', middle = 'logo'} = params.header ?? {}
  const logo = left === 'logo' && <CardlistHeaderLogoLeft routeName={routeName} />
  return (
    <FlexViewWithBackground>
      <ScreenHeader
        title={params.cardlists?.screenTitle || params.name}
        left={isInMoreTab ? <CardListsBackButton onPress={handleBackPress} /> : logo}
        middle={middle === 'title' ? undefined : <CardlistHeaderLogoMiddle routeName={routeName} />}
      />
      <CardlistScreen cardlistsUrl={getBackendListUrl(url)} routeName={routeName} />
    </FlexViewWithBackground>
  )
}
