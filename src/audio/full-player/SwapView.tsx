import {type ReactNode, useEffect, useState} from 'react'
import {Animated, Easing, StyleSheet, useWindowDimensions, View} from 'react-native'

import {useAnimatedNumber} from '#/ui/use-animated-number'

const SWAP = {duration: 250, easing: Easing.out(Easing.cubic)}

interface Props {
  children: ReactNode
  second: ReactNode
  isSecondShown: boolean
}

/** Switches between two views with a horizontal slide animation. */
export function SwapView({children, second, isSecondShown}: Props) {
  const {width} = useWindowDimensions()
  const turn = useAnimatedNumber(isSecondShown ? 1 : 0, SWAP)
  const isFirstThere = useStaysFor(SWAP.duration, !isSecondShown)
  const isSecondThere = useStaysFor(SWAP.duration, isSecondShown)
  const between = (first: number, last: number) => turn.interpolate({inputRange: [0, 1], outputRange: [first, last]})
  const leaving = {opacity: between(1, 0), transform: [{translateX: between(0, -width)}]}
  const coming = {opacity: between(0, 1), transform: [{translateX: between(width, 0)}]}
  return (
    <View style={styles.place}>
      {isFirstThere && <Animated.View style={[StyleSheet.absoluteFill, leaving]}>{children}</Animated.View>}
      {isSecondThere && <Animated.View style={[StyleSheet.absoluteFill, coming]}>{second}</Animated.View>}
    </View>
  )
}

/** Stays true for `millis` after `isShown` has become false. */
function useStaysFor(millis: number, isShown: boolean) {
  const [isLeaving, setIsLeaving] = useState(false)
  useEffect(() => {
    if (!isShown) return
    return () => {
      setIsLeaving(true)
      setTimeout(() => setIsLeaving(false), millis)
    }
  }, [isShown, millis])
  return isShown || isLeaving
}

const styles = StyleSheet.create({place: {flex: 1}})
