import {useEffect, useState} from 'react'
import {Animated, StyleSheet, type StyleProp, type TextStyle, View} from 'react-native'

import {DefaultText} from '#/ui/text/DefaultText'
import {useReducedMotion} from '#/ui/use-reduced-motion'

interface Props {
  text: string
  style: StyleProp<TextStyle>
  /** The offset from `useMarquee()`. */
  shift: Animated.AnimatedInterpolation<number> | number
  /** Called with the number of points by which the text is too wide. */
  onOverflow: (points: number) => void
}

/**
 * A single line of text. If it is too wide, `shift` moves it to reveal the rest. With reduced motion, the line ends in an
 * ellipsis instead.
 */
export function MarqueeLine({text, style, shift, onOverflow}: Props) {
  const isStill = useReducedMotion()
  const [place, setPlace] = useState(0)
  const [width, setWidth] = useState(0)
  const overflow = place && width > place ? Math.ceil(width - place) : 0
  useEffect(() => onOverflow(overflow), [onOverflow, overflow])
  return (
    <View style={styles.place} onLayout={({nativeEvent: {layout}}) => setPlace(layout.width)}>
      <Animated.View style={[styles.line, isStill && styles.still, {transform: [{translateX: shift}]}]}>
        <View onLayout={({nativeEvent: {layout}}) => setWidth(layout.width)}>
          <DefaultText text={text} numberOfLines={1} style={style} />
        </View>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: {width: '100%', overflow: 'hidden'},
  // Wide enough for any title, so that it isn't truncated.
  line: {width: 4000, flexDirection: 'row'},
  still: {width: '100%', flexDirection: 'column'},
})
