import {useEffect, useState} from 'react'
import {Animated} from 'react-native'

import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {BackButtonIcon} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadow} from '#/ui/theme/shadows'
import {useReducedMotion} from '#/ui/use-reduced-motion'

const FROM_LEFT = 100
const APPEARS_IN = 300

/** Returns to the page whose link the user has followed. */
export function TeaserBackButton({onPress}: {onPress: () => void}) {
  const styles = useStyles()
  const isReduced = useReducedMotion()
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const movement = Animated.timing(progress, {toValue: 1, duration: isReduced ? 0 : APPEARS_IN, useNativeDriver: false})
    movement.start()
    return () => movement.stop()
  }, [progress, isReduced])
  const translateX = progress.interpolate({inputRange: [0, 1], outputRange: [-FROM_LEFT, 0]})
  return (
    <Animated.View style={[styles.place, {opacity: progress, transform: [{translateX}]}]}>
      <Touchable onPress={onPress} style={styles.button} aria-label={t('launch.nav.buttons.back.label')}>
        <BackButtonIcon />
        <DefaultText text={t('launch.nav.buttons.back.label')} style={styles.label} />
      </Touchable>
    </Animated.View>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, x}) => ({
  place: {position: 'absolute', left: margins.m, bottom: margins.m},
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
    ...getShadow(x.shadows.large),
  },
  label: {
    marginLeft: margins.xs,
    marginTop: x.margins.compensateNavigationFont,
    color: tokens.ColorTextAccent,
    fontSize: fontSizes.m,
    lineHeight: lineHeights.m,
  },
}))
