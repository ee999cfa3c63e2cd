import type {ReactNode} from 'react'
import {View} from 'react-native'

import {t} from '#/i18n/translate'
import {ContinueButton, ContinueButtonText} from '#/ui/buttons/ContinueButton'
import {Footer} from '#/ui/layout/Footer'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {FlexViewWithBackground, ScrollWrap} from '#/ui/layout/wraps'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {getOnboardingItem, isSkippable, shouldShowTitle} from './items'
import {OnboardingPageTitle} from './OnboardingPageTitle'
import {SkipButton} from './SkipButton'
import {type PageSteps, usePageFlow} from './use-page-flow'

interface Props extends PageSteps {
  currentScreen: string
  onboardingType: string
  /** Disables the "continue" button. */
  disabled?: boolean
  noImageInTitle?: boolean
  noBottomPaddingOnTitle?: boolean
  children?: ReactNode
}

/** The layout of all onboarding pages: title at the top, buttons at the bottom. */
export function OnboardingLayout({currentScreen, onboardingType, disabled, children, onContinue, onSkip, ...titleProps}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const flow = usePageFlow(currentScreen, onboardingType, {onContinue, onSkip})
  const item = getOnboardingItem(currentScreen, onboardingType)

  const translatePageText = (key: string) => t(`onboarding.${currentScreen}.${key}`, {defaults: [{scope: `onboarding.${key}`}]})
  const renderSkipButton = (position: 'top' | 'bottom') =>
    isSkippable(onboardingType, item, position) && (
      <SkipButton label={translatePageText('skip')} position={position} onPress={flow.handleSkip} />
    )

  return (
    <FlexViewWithBackground backgroundColor={tokens.ColorOnboardingBackgroundcolor}>
      <ScrollWrap backgroundColor={tokens.ColorOnboardingBackgroundcolor} contentContainerStyle={styles.content}>
        <OnboardingPageTitle
          {...titleProps}
          item={item}
          showTitle={shouldShowTitle(onboardingType, item)}
          showSteps={item?.showProgress ?? flow.total > 1}
          currentStep={flow.position + 1}
          totalSteps={flow.total}
        />
        <View style={styles.column}>{children}</View>
      </ScrollWrap>
      <Footer
        useElevation={false}
        backgroundColor={tokens.ColorOnboardingFooterBackgroundcolor}
        borderColor={tokens.ColorOnboardingFooterBorder}
      >
        <View style={styles.buttons}>
          {renderSkipButton('top')}
          <ContinueButton disabled={disabled} onPress={flow.handleContinue}>
            <ContinueButtonText>{translatePageText(flow.isLast ? 'finish' : 'continue')}</ContinueButtonText>
          </ContinueButton>
          {renderSkipButton('bottom')}
        </View>
        <PlayerSpacer />
      </Footer>
    </FlexViewWithBackground>
  )
}

const useStyles = makeStyles((_theme, componentSettings) => ({
  content: {flexGrow: 1},
  column: {flex: 1, width: '100%', maxWidth: componentSettings.components.button.maxWidth, alignSelf: 'center'},
  buttons: {alignItems: 'center'},
}))
