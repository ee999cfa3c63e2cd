import {memo} from 'react'
import {View} from 'react-native'

import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {ArrowRightIcon} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

interface Props {
  width: number
  onPress: () => void
  isOutlined: boolean
}

/** The last card of a carousel, which opens the archive. It is as high as the whole row. */
export const SeeAllCard = memo(function SeeAllCard({width, onPress, isOutlined}: Props) {
  const styles = useStyles()
  const {margins} = useTheme()
  return (
    <View style={[styles.container, {width: width + 2 * margins.xs}]}>
      <Touchable
        testID="SeeAllCard"
        aria-label={t('kiosk.recent.seeAll')}
        onPress={onPress}
        style={[styles.button, isOutlined && styles.outlined]}
      >
        <View style={styles.textWithIcon}>
          <DefaultText text={t('kiosk.recent.seeAll')} style={styles.text} />
          <ArrowRightIcon style={styles.icon} />
        </View>
      </Touchable>
    </View>
  )
})

const useStyles = makeStyles(({tokens, margins, lineHeights}, componentSettings) => ({
  container: {height: '100%'},
  button: {flex: 1, padding: margins.xs, alignItems: 'center', justifyContent: 'center'},
  outlined: {borderWidth: 1, borderColor: tokens.ColorBorderDefault},
  textWithIcon: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 10,
    borderBottomWidth: 2,
    borderBottomColor: tokens.ColorKioskSlidersSeeAllCardTitleBorderBottom,
  },
  text: {
    color: tokens.ColorTextPrimary,
    fontFamily: componentSettings.seeAllCard.title.font,
    fontWeight: componentSettings.seeAllCard.title.fontWeight,
    textTransform: componentSettings.seeAllCard.title.textTransform,
    fontSize: tokens.SizeKioskSlidersSeeAllCardFontSize,
    letterSpacing: tokens.SizeKioskSlidersSeeAllCardLetterSpacing,
    lineHeight: lineHeights.s,
  },
  icon: {transform: [{translateY: componentSettings.margins.compensateSeeAllIcon}]},
}))
