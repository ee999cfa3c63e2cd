import Animated from 'react-native-reanimated'

import {makeStyles} from '#/ui/theme/make-styles'
import {useReducedMotion} from '#/ui/use-reduced-motion'

type Props = {text: string; color: string; isRaised: boolean}

/** Lies in an empty field like a placeholder, and on its outline otherwise. */
export function FloatingLabel({text, color, isRaised}: Props) {
  const styles = useStyles()
  const transitionDuration = useReducedMotion() ? 0 : 500
  return (
    <Animated.Text
      aria-hidden
      numberOfLines={1}
      style={[
        styles.label,
        isRaised ? styles.raised : styles.resting,
        {color, transitionProperty: ['top', 'fontSize'], transitionDuration},
      ]}
    >
      {text}
    </Animated.Text>
  )
}

const useStyles = makeStyles(({tokens, margins, fonts, fontSizes}) => ({
  label: {
    position: 'absolute',
    left: margins.m - margins.xxs,
    maxWidth: '80%',
    paddingHorizontal: margins.xxs,
    pointerEvents: 'none',
    backgroundColor: tokens.ColorBackgroundLayer1,
    fontFamily: fonts.main,
    letterSpacing: tokens.SizeInputTextLetterSpacing,
    lineHeight: tokens.SizeInputTextLineHeight,
  },
  resting: {top: 13, fontSize: fontSizes.m},
  raised: {top: -11, fontSize: fontSizes.xs},
}))
