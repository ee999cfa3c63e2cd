import type {ComponentProps} from 'react'
import {Platform} from 'react-native'

import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

type TextProps = ComponentProps<typeof DefaultText>
type Dimmable = TextProps & {disabled?: boolean}
type Coloured = TextProps & {color?: string}

function SettingsText({style, ...props}: TextProps) {
  const styles = useStyles()
  return <DefaultText {...props} style={[styles.text, style]} />
}

function DimmableText({disabled, style, ...props}: Dimmable) {
  const {Opacity30, OpacityVisible} = useTokens()
  return <SettingsText {...props} style={[{opacity: disabled ? Opacity30 : OpacityVisible}, style]} />
}

export function Label({color, style, ...props}: Dimmable & Coloured) {
  const styles = useStyles()
  return <DimmableText numberOfLines={1} {...props} style={[styles.label, !!color && {color}, style]} />
}

/** Browsers ignore `adjustsFontSizeToFit`, so a long value gets a second line there. */
const VALUE_LINES = Platform.OS === 'web' ? 2 : 1

/** A value that the user can select and copy. Long values, such as the device reference, shrink to fit. */
export function Value({style, ...props}: TextProps) {
  return (
    <SettingsText
      numberOfLines={VALUE_LINES}
      adjustsFontSizeToFit
      minimumFontScale={0.75}
      selectable
      {...props}
      style={[{flexShrink: 1, textAlign: 'right'}, style]}
    />
  )
}

export function Description({color, style, ...props}: Coloured) {
  return <SettingsText {...props} style={[!!color && {color}, style]} />
}

export function LinkText({style, ...props}: TextProps) {
  const tokens = useTokens()
  return <SettingsText {...props} style={[{color: tokens.ColorSettingsMenuItemLink}, style]} />
}

export function LargeText({style, ...props}: Dimmable) {
  const styles = useStyles()
  return <DimmableText numberOfLines={1} {...props} style={[styles.largeText, style]} />
}

export function SmallMultiLineText({style, ...props}: Dimmable) {
  const styles = useStyles()
  return <DimmableText {...props} style={[styles.smallText, style]} />
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, weights}, componentSettings) => {
  const {title, body} = componentSettings.toggleItemSettings
  const {sectionTitle} = componentSettings.listItemList
  return {
    text: {fontSize: fontSizes.s, lineHeight: lineHeights.m},
    label: {color: tokens.ColorTextDefault, fontFamily: title.fontFamily, fontSize: title.fontSize},
    largeText: {
      color: tokens.ColorTextAccent,
      fontFamily: componentSettings.linkCard.largeText.fontFamily,
      fontSize: sectionTitle.fontSize,
      lineHeight: sectionTitle.lineHeight,
      fontWeight: weights.bold,
    },
    smallText: {marginTop: margins.xs, ...body},
  }
})
