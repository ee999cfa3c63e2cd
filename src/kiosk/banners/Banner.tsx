/*
 * Renders the kiosk's greeting as a centred title with a subtitle below it, on a background of its
 * own.
 */
import {View} from 'react-native'
import {useSelector} from 'react-redux'

import {selectName} from '#/backend/user/user-selectors'
import {t} from '#/i18n/translate'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

/** Greets the user, with their name if it is known. */
export function Banner() {
  const styles = useStyles()
  // An empty name is treated like a missing one, so the title without a name is used instead of
  // one with a gap.
  const name = useSelector(selectName)
  return (
    <View style={styles.container}>
      <DefaultText text={name ? t('kiosk.banner.titleWithName', {name}) : t('kiosk.banner.title')} style={styles.title} />
      <DefaultText text={t('kiosk.banner.subtitle')} style={styles.subtitle} />
    </View>
  )
}

/**
 * The title's line height is derived from its font size, so the two scale together: a size of 20
 * gives 1.4 * 20 = 28. The title's font, style and weight come from the component settings, while
 * colours and sizes come from the tokens.
 */
const useStyles = makeStyles(({tokens, margins}, componentSettings) => ({
  container: {
    alignItems: 'center',
    backgroundColor: tokens.ColorKioskBannerBackgroundcolor,
    paddingTop: margins.xl,
    paddingBottom: margins.xs,
  },
  title: {
    marginHorizontal: margins.xl,
    marginBottom: margins.xs,
    textAlign: 'center',
    color: tokens.ColorKioskBannerText,
    fontFamily: componentSettings.banner.title.font,
    fontStyle: componentSettings.banner.title.fontStyle,
    fontWeight: componentSettings.banner.title.fontWeight,
    fontSize: tokens.SizeKioskBannerTitleFontSize,
    lineHeight: 1.4 * tokens.SizeKioskBannerTitleFontSize,
    letterSpacing: tokens.SizeKioskBannerTitleLetterSpacing,
  },
  subtitle: {
    color: tokens.ColorKioskBannerText,
    fontSize: tokens.SizeKioskBannerSubtitleFontSize,
    letterSpacing: tokens.SizeKioskBannerSubtitleLetterSpacing,
  },
}))
