import {useEffect, useState} from 'react'
import {Animated} from 'react-native'

import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {BackButtonIcon} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'
import {useReducedMotion} from '#/ui/use-reduced-motion'

const SLIDE_DISTANCE = 100
const SLIDE_MILLIS = 300

/** Returns to the page whose link the user has followed. */
export function TeaserBackButton({onPress}: {onPress: () => void}) {
  const styles = useStyles()
  const isMotionReduced = useReducedMotion()
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const animation = Animated.timing(progress, {
      toValue: 1,
      duration: isMotionReduced ? 0 : SLIDE_MILLIS,
      useNativeDriver: false,
    })
    animation.start()
    return () => animation.stop()
  }, [progress, isMotionReduced])
  const translateX = progress.interpolate({inputRange: [0, 1], outputRange: [-SLIDE_DISTANCE, 0]})
  return (
    <Animated.View style={[styles.container, {opacity: progress, transform: [{translateX}]}]}>
      <Touchable onPress={onPress} style={styles.button} aria-label={t('launch.nav.buttons.back.label')}>
        <BackButtonIcon />
        <DefaultText text={t('launch.nav.buttons.back.label')} style={styles.label} />
      </Touchable>
    </Animated.View>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}, componentSettings) => ({
  container: {position: 'absolute', left: margins.m, bottom: margins.m},
  button: {
    minWidth: 99,
    minHeight: 55,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 100,
    borderWidth: 1,
    borderColor: tokens.ColorBorderDefault,
    backgroundColor: tokens.ColorBackgroundLayer1,
    ...getShadow(componentSettings.shadows.large),
  },
  label: {
    marginLeft: margins.xs,
    marginTop: componentSettings.margins.compensateNavigationFont,
    color: tokens.ColorTextAccent,
    fontSize: fontSizes.m,
    lineHeight: lineHeights.m,
  },
}))
