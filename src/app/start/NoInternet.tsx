import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'
import {getAssetPath} from '#/core/file-system/app-paths'
import {t} from '#/i18n/translate'
import {PackagedImage} from '#/ui/PackagedImage'
import {Announcement} from '#/ui/text/Announcement'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

/** Displayed instead of the app if there is no internet connection and no edition on the device. */
export function NoInternet() {
  const styles = useStyles()
  const {top, bottom} = useSafeAreaInsets()
  const [title, content] = [t('errors.noInternet.title'), t('errors.noInternet.content')]

  if (config.connectivity.showImageInNoInternetScreen) {
    return (
      <View style={[styles.page, {paddingTop: top}]}>
        <PackagedImage resizeMode="contain" path={getAssetPath('noInternet.png')} style={styles.picture} />
        <Announcement role="alert" text={content} style={[styles.band, {paddingBottom: bottom}]}>
          <DefaultText style={styles.bandText} text={content} />
        </Announcement>
      </View>
    )
  }
  return (
    <Announcement role="alert" text={`${title} ${content}`} style={[styles.page, styles.centred]}>
      <DefaultText style={styles.title} text={title} />
      <DefaultText style={styles.text} text={content} />
    </Announcement>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, weights}) => ({
  page: {flex: 1, backgroundColor: tokens.ColorBackgroundLayer1},
  // `width: 'auto'` is required, because the image would otherwise keep its original width.
  picture: {flex: 1, width: 'auto', margin: isTablet() ? margins.xl : margins.l},
  band: {backgroundColor: tokens.ColorBackgroundInvalid},
  bandText: {margin: margins.m, textAlign: 'center', color: tokens.ColorTextLight},
  centred: {alignItems: 'center', justifyContent: 'center', padding: margins.m},
  title: {maxWidth: 360, fontSize: fontSizes.xl, lineHeight: lineHeights.xl, fontWeight: weights.bold, textAlign: 'center'},
  text: {maxWidth: 360, fontSize: fontSizes.l, lineHeight: lineHeights.l, textAlign: 'center'},
}))
