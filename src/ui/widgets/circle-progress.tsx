import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'

import {SvgMarkup} from '#/ui/icons/SvgMarkup'
import {Rotating} from '#/ui/Rotating'
import {useComponentSettings, useTokens} from '#/ui/theme/theme-context'

/** An arc that starts at the top and runs clockwise. `fraction` is its part of the full circle. */
function Arc({fraction, color}: {fraction: number; color: string}) {
  const componentSettings = useComponentSettings()
  const {downloadIconSize: size, downloadIconThickness: thickness} = componentSettings.contentPackage
  const centre = size / 2
  const radius = centre - thickness / 2
  const circumference = 2 * Math.PI * radius
  const markup =
    `<svg width="${size}" height="${size}" viewBox="0 0 ${size} ${size}">` +
    `<circle cx="${centre}" cy="${centre}" r="${radius}" fill="none" stroke="${color}" stroke-width="${thickness}"` +
    ` stroke-dasharray="${fraction * circumference} ${circumference}" transform="rotate(-90 ${centre} ${centre})"/></svg>`
  return <SvgMarkup markup={markup} />
}

/** Draws the progress, from 0 to 1, as a ring around its content. */
export function PieProgress({progress, children}: {progress: number; children?: ReactNode}) {
  const tokens = useTokens()
  return (
    <View style={styles.centred}>
      <Arc fraction={progress} color={tokens.ColorTextPrimary} />
      <View style={styles.content}>{children}</View>
    </View>
  )
}

/** A small activity indicator around its content. */
export function IndeterminateCircleProgress({color, children}: {color?: string; children?: ReactNode}) {
  const tokens = useTokens()
  return (
    <View style={styles.centred}>
      <Rotating>
        <Arc fraction={0.75} color={color || tokens.ColorTextPrimary} />
      </Rotating>
      <View style={styles.content}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  centred: {alignItems: 'center', justifyContent: 'center'},
  content: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
})
