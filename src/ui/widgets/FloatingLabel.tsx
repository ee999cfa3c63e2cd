import {Animated, useWindowDimensions} from 'react-native'

import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'
import {useAnimatedNumber} from '#/ui/use-animated-number'

/** Height of a text field inside its outline. */
const FIELD_HEIGHT = 46
/** Line height of the raised label. A higher line would cover the text below. */
const RAISED_LINE = 14

type Props = {text: string; color: string; isRaised: boolean}

/** The label of a text field. In an empty field it looks like a placeholder; otherwise it moves up onto the outline. */
export function FloatingLabel({text, color, isRaised}: Props) {
  const styles = useStyles()
  const {tokens, fontSizes} = useTheme()
  const {fontScale} = useWindowDimensions()
  const line = tokens.SizeInputTextLineHeight
  const height = useAnimatedNumber(isRaised ? 1 : 0)
  const move = (resting: number, raised: number) => height.interpolate({inputRange: [0, 1], outputRange: [resting, raised]})
  const place = {
    top: move((FIELD_HEIGHT - line * fontScale) / 2, -1 - (RAISED_LINE * fontScale) / 2),
    fontSize: move(fontSizes.m, fontSizes.xs),
    lineHeight: move(line, RAISED_LINE),
  }
  return (
    <Animated.Text aria-hidden numberOfLines={1} style={[styles.label, place, {color}]}>
      {text}
    </Animated.Text>
  )
}

const useStyles = makeStyles(({tokens, margins, fonts}) => ({
  label: {
    position: 'absolute',
    left: margins.m - margins.xxs,
    maxWidth: '80%',
    paddingHorizontal: margins.xxs,
    pointerEvents: 'none',
    backgroundColor: tokens.ColorBackgroundLayer1,
    fontFamily: fonts.main,
    letterSpacing: tokens.SizeInputTextLetterSpacing,
  },
}))
