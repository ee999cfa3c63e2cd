import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native'

import {isTablet} from '#/core/device/device-info'
import {shouldDisplayBackButton} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {SettingsMenu} from '#/settings/menu/SettingsMenu'
import {FlexView} from '#/ui/layout/wraps'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'

import {SettingsScreenWrap} from './layout'
import {exitMoreHostedScreen, leaveMoreHostedScreen} from './leave-settings'
import {SettingsHeader} from './SettingsHeader'
import {SettingsPanesNavigator} from './SettingsPanesNavigator'

export function SettingsScreen() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const route = EAppRouteName.SETTINGS
  // If there is no previous screen, the navigator handles the hardware button, and the header's button opens the app's first screen.
  useHardwareBack(() => leaveMoreHostedScreen(navigation, route))
  const handleBack = shouldDisplayBackButton(route) ? () => exitMoreHostedScreen(navigation, route) : undefined
  return (
    <FlexView>
      <SettingsHeader onBack={handleBack} isBackLabelAlwaysShown />
      <SettingsScreenWrap>
        {isTablet() ? <SettingsPanesNavigator /> : <SettingsMenu navigation={navigation} />}
      </SettingsScreenWrap>
    </FlexView>
  )
}
