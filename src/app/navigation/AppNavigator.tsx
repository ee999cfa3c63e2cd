import {NavigationContainer} from '@react-navigation/native'
import {useEffect} from 'react'

import {followLaunchLink} from '#/app/links/launch-link'
import {hosts} from '#/core/feature'
import {onBackButton} from '#/platform/back-button'
import {useNavigationTheme} from '#/ui/theme/navigation-theme'
import {FailureBoundary} from '#/ui/widgets/FailureBoundary'

import {navigatorRef} from './container-ref'
import {MainStackNavigator} from './MainStackNavigator'
import {PopupHost} from './PopupHost'

/** Where no screen has an answer of its own. */
function goBackAScreen() {
  if (!navigatorRef.canGoBack()) return false
  navigatorRef.goBack()
  return true
}

/** The root of everything that the reader sees once the start gate is open. */
export function AppNavigator() {
  const theme = useNavigationTheme()
  useEffect(() => void followLaunchLink(), [])
  useEffect(() => onBackButton(goBackAScreen), [])
  return (
    // Routes are named from anywhere: a navigator finds those of the navigators within it.
    <NavigationContainer ref={navigatorRef} theme={theme} navigationInChildEnabled documentTitle={{enabled: false}}>
      <MainStackNavigator />
      {hosts().map((Host, index) => (
        <FailureBoundary key={index}>
          <Host />
        </FailureBoundary>
      ))}
      <PopupHost />
    </NavigationContainer>
  )
}
