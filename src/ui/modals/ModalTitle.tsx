import {useWindowDimensions, View} from 'react-native'

import type {OnboardingItem} from '#/core/config/groups/introductions'
import {isDeviceLargeScreen, isTablet} from '#/core/device/device-info'
import {t} from '#/i18n/translate'
import {PackagedImage} from '#/ui/PackagedImage'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useThemedAssetPath} from '#/ui/theme/themed-asset'

const IMAGE_SIZE = 80

/** The title of a full-screen modal that shows an onboarding page again. */
export function ModalTitle({item}: {item: Pick<OnboardingItem, 'name' | 'image'>}) {
  const styles = useStyles()
  const {height} = useWindowDimensions()
  const image = useThemedAssetPath(item.image)
  return (
    <View style={[styles.box, !!image && isTablet() && {paddingRight: 0}]}>
      <View style={[styles.row, {marginTop: height * 0.05}]}>
        <DefaultText role="heading" aria-level={1} text={t(`onboarding.${item.name}.title`)} style={styles.title} />
        {image && <PackagedImage path={image} style={{width: IMAGE_SIZE, height: IMAGE_SIZE}} />}
      </View>
    </View>
  )
}

const useStyles = makeStyles(({tokens}, componentSettings) => ({
  box: {
    width: '100%',
    maxWidth: tokens.SizeModalTitleMaxWidth,
    alignSelf: 'center',
    ...(isDeviceLargeScreen()
      ? {paddingTop: tokens.SizeModalTitlePaddingTopLargeScreen, paddingBottom: tokens.SizeModalTitlePaddingBottomLargeScreen}
      : {paddingTop: tokens.SizeModalTitlePaddingTopSmallScreen, paddingBottom: tokens.SizeModalTitlePaddingBottomSmallScreen}),
    ...(isTablet()
      ? {paddingLeft: tokens.SizeModalTitlePaddingLeftTablet, paddingRight: tokens.SizeModalTitlePaddingRightTablet}
      : {paddingLeft: tokens.SizeModalTitlePaddingLeftPhone, paddingRight: tokens.SizeModalTitlePaddingRightPhone}),
  },
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: tokens.AlignmentModalTitleContainer as 'center'},
  title: {
    flexShrink: 1,
    // The modal shows an onboarding page again, so its title has the same font.
    fontFamily: componentSettings.onboardingScreen.title.fontFamily,
    fontStyle: tokens.TextModalTitleFontStyle,
    fontWeight: tokens.TextModalTitleFontWeight,
    color: tokens.ColorModalTitleText,
    textAlign: tokens.AlignmentModalTitleText,
    letterSpacing: tokens.SizeModalTitleLetterSpacing,
    fontSize: isTablet() ? tokens.SizeModalTitleFontSizeTablet : tokens.SizeModalTitleFontSizePhone,
    lineHeight: isTablet() ? tokens.SizeModalTitleLineHeightTablet : tokens.SizeModalTitleLineHeightPhone,
  },
}))
