import {type ReactNode} from 'react'
import {View} from 'react-native'

import {getOnboardingItem} from '#/app/onboarding/items'
import {isDeviceLargeScreen, isTablet} from '#/core/device/device-info'
import {PackagedImage} from '#/ui/PackagedImage'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useThemedAssetPath} from '#/ui/theme/themed-asset'

export function StaticContentWrap({children}: {children: ReactNode}) {
  return <View style={useStyles().wrap}>{children}</View>
}

export function StaticDescription({text}: {text: string}) {
  return <DefaultText style={useStyles().description} text={text} />
}

const MIN_IMAGE_HEIGHT = 80

/** The page's image, scaled to the space that is left below the text. */
export function StaticImage({name, onboardingType}: {name: string; onboardingType: string}) {
  const styles = useStyles()
  const path = useThemedAssetPath(getOnboardingItem(name, onboardingType)?.image)
  return path && <PackagedImage path={path} resizeMode="contain" style={styles.picture} />
}

const useStyles = makeStyles(({tokens}, componentSettings) => {
  const {tabletSidePadding, descriptionFontWeight, imageWidth, imageHeight} = componentSettings.components.onboardingPageTitle
  const screenSize = isDeviceLargeScreen() ? 'LargeScreen' : 'SmallScreen'
  const sizeKey = isDeviceLargeScreen() ? 'largeScreen' : 'smallScreen'
  return {
    wrap: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'space-evenly',
      paddingHorizontal: isTablet() && !tabletSidePadding ? 0 : tokens.SizeOnboardingPaddingHorizontal,
    },
    description: {
      color: tokens.ColorOnboardingDescriptionText,
      fontFamily: componentSettings.onboardingScreen.description.fontFamily,
      fontSize: tokens.SizeOnboardingDescriptionFontSize,
      lineHeight: tokens.SizeOnboardingDescriptionLineHeight,
      letterSpacing: tokens.SizeOnboardingDescriptionLetterSpacing,
      fontWeight: descriptionFontWeight ?? 'normal',
      textAlign: tokens.AlignmentOnboardingDescription,
      marginVertical: tokens[`SizeOnboardingDescriptionMarginVertical${screenSize}`],
    },
    picture: {
      width: '100%',
      maxWidth: imageWidth[sizeKey],
      // By default, React Native sets the height of a bundled image to that of its file. `auto` removes this height, so that
      // `flexGrow` can fill the remaining space.
      height: 'auto',
      flexGrow: 1,
      flexBasis: 0,
      minHeight: MIN_IMAGE_HEIGHT,
      maxHeight: imageHeight[sizeKey],
    },
  }
})
