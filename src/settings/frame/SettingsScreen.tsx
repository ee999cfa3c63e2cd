import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native'

import {isTablet} from '#/core/device/device-info'
import {shouldDisplayBackButton} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {SettingsMenu} from '#/settings/menu/SettingsMenu'
import {FlexView} from '#/ui/layout/wraps'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'

import {SettingsScreenWrap} from './layout'
import {exitMoreHostedScreen as goBackOrToFirstScreen, leaveMoreHostedScreen as goBackIfPossible} from './leave-settings'
import {SettingsHeader} from './SettingsHeader'
import {SettingsPanesNavigator} from './SettingsPanesNavigator'

export function SettingsScreen() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const route = EAppRouteName.SETTINGS
  // Returns false if there is no previous screen. The navigator then handles the hardware button.
  useHardwareBack(() => goBackIfPossible(navigation, route))
  const handleBack = shouldDisplayBackButton(route) ? () => goBackOrToFirstScreen(navigation, route) : undefined
  return (
    <FlexView>
      <SettingsHeader onBack={handleBack} isBackLabelAlwaysShown />
      <SettingsScreenWrap>
        {isTablet() ? <SettingsPanesNavigator /> : <SettingsMenu navigation={navigation} />}
      </SettingsScreenWrap>
    </FlexView>
  )
}
