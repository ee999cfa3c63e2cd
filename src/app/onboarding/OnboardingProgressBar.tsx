import {View} from 'react-native'

import {t} from '#/i18n/translate'
import {appendOpacityHexCodeToColor} from '#/ui/theme/alpha'
import {useTokens} from '#/ui/theme/theme-context'
import {ProgressBar} from '#/ui/widgets/ProgressBar'

import {getOnboardingType} from './items'

interface Props {
  onboardingType: string
  currentIndex: number
  total: number
}

export function OnboardingProgressBar({onboardingType, currentIndex, total}: Props) {
  const tokens = useTokens()
  if (!getOnboardingType(onboardingType)?.showProgressBar || total < 2) return null
  const trackColor = appendOpacityHexCodeToColor(
    tokens.ColorOnboardingProgressBarBackgroundcolor,
    tokens.OpacityOnboardingProgressBarBackground,
  )
  return (
    <View style={{backgroundColor: tokens.ColorOnboardingBackgroundcolor}}>
      <ProgressBar
        aria-label={t('onboarding.progress', {currentStep: currentIndex + 1, totalSteps: total})}
        isRounded
        animated
        progress={(currentIndex + 1) / total}
        useColor={tokens.ColorOnboardingProgressBarProgressIndicator}
        backgroundColor={trackColor}
      />
    </View>
  )
}
