import {View} from 'react-native'

import {isDeviceLargeScreen, isTablet} from '#/core/device/device-info'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {ClientLogo} from '#/ui/icons/logos'
import {useTheme} from '#/ui/theme/theme-context'

import {getOnboardingType} from './items'

const getLogoHeight = () => (isDeviceLargeScreen() ? 32 : 26)

export function OnboardingHeader({onboardingType}: {onboardingType: string}) {
  const {tokens, margins} = useTheme()
  const {left, middle} = {...getOnboardingType('default')?.header, ...getOnboardingType(onboardingType)?.header}
  return (
    <ScreenHeader
      backgroundColor={tokens.ColorOnboardingHeaderBackgroundcolor}
      left={
        left === 'logo' && (
          <View style={{flex: 1, height: getLogoHeight(), marginLeft: margins.m}}>
            <ClientLogo leftAligned />
          </View>
        )
      }
      middle={
        <View style={{width: isTablet() ? 200 : 150, height: getLogoHeight()}}>
          {middle === 'logo' && <ClientLogo color={tokens.ColorOnboardingHeaderLogo} />}
        </View>
      }
    />
  )
}
