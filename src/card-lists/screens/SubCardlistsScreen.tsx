import {type RouteProp, useRoute} from '@react-navigation/native'

import type {ExternalCardListsReply} from '#/backend/card-lists/card-list.types'
import {getAnalyticsCardlistScreenName} from '#/card-lists/card-list-config'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {FlexViewWithBackground} from '#/ui/layout/wraps'

import {CardlistScreen} from './CardlistScreen'
import {CardlistHeaderLogoLeft, CardListsBackButton} from './header-parts'
import {useBackHandler} from './use-back-handler'
import {useScreenViewEvent} from './use-screen-view-event'

interface Params {
  url?: string
  name?: string
  showBackButton?: boolean
  subCardlist?: ExternalCardListsReply
  rootScreenName?: string
  /** Title of the screen from which this one was opened. Shown on the back button. */
  screenTitle?: string
  /** Route of the tab whose card-list settings are used. */
  route?: string
}

/** The card lists that a card links to. */
export default function SubCardlistsScreen() {
  const {params} = useRoute<RouteProp<Record<string, Params>>>()
  const {url, name, showBackButton, subCardlist, rootScreenName, screenTitle: previousTitle, route} = params
  const screenName = getAnalyticsCardlistScreenName(route)
  const goBack = useBackHandler({screenName, rootScreenName})
  useScreenViewEvent(screenName, () => ({rootScreenName}))
  const logo = name ? null : <CardlistHeaderLogoLeft routeName={route} />
  return (
    <FlexViewWithBackground>
      <ScreenHeader title={name} left={showBackButton ? <CardListsBackButton label={previousTitle} onPress={goBack} /> : logo} />
      <CardlistScreen cardlistsUrl={url} routeName={route} subCardlist={subCardlist} />
    </FlexViewWithBackground>
  )
}
