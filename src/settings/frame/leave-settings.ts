import type {NavigationProp, ParamListBase} from '@react-navigation/native'

import {getDefaultNavigator, hasTabNavigator, isPartOfMore} from '#/core/navigation/modules'
import {navigate, resetStackAndNavigate} from '#/core/navigation/navigation-service'
import {ENavigatorKey} from '#/core/navigation/navigator-ids'
import {EAppRouteName} from '#/core/navigation/routes'

type Navigation = Pick<NavigationProp<ParamListBase>, 'canGoBack' | 'goBack' | 'getParent'>

/**
 * Leaves a screen such as the settings. Returns to the "More" screen if the screen is listed there, otherwise to the previous
 * screen. Returns false if there is no previous screen.
 */
export function leaveMoreHostedScreen(navigation: Navigation, routeName: string) {
  const goBack = () => {
    if (!navigation.canGoBack()) return false
    navigation.goBack()
    return true
  }
  if (!isPartOfMore(routeName)) return goBack()
  const tabs = navigation.getParent<NavigationProp<ParamListBase> | undefined>(ENavigatorKey.TAB)
  const isInTab = tabs?.getState().routes.some(({name}) => name === EAppRouteName.MORE)
  if (isInTab) tabs?.navigate(EAppRouteName.MORE)
  // The screen was opened above the tabs. Newspapers with a single main screen have no tabs.
  else if (hasTabNavigator) navigate(EAppRouteName.TAB_NAVIGATOR, {screen: EAppRouteName.MORE})
  else return goBack()
  return true
}

/** Like `leaveMoreHostedScreen`, but opens the app's first screen if there is no previous screen. */
export function exitMoreHostedScreen(navigation: Navigation, routeName: string) {
  if (!leaveMoreHostedScreen(navigation, routeName)) resetStackAndNavigate(getDefaultNavigator())
}
