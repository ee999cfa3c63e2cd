import type {ComponentProps} from 'react'

import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'
import type {DesignTokens} from '#/ui/theme/types'

import {ListItemColorType} from './row-position'

type Props = ComponentProps<typeof DefaultText> & {colorType?: ListItemColorType; disabled?: boolean}

const getColor = (tokens: DesignTokens, colorType?: ListItemColorType, disabled?: boolean) => {
  if (colorType === ListItemColorType.inverted) return tokens.ColorListitemInvertedText
  if (colorType === ListItemColorType.delete) return disabled ? tokens.ColorTextInactive : tokens.ColorTextAlert
  return tokens.ColorTextDefault
}

export function ListItemMultiLineText({colorType, disabled, style, ...props}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  return <DefaultText {...props} style={[styles.text, {color: getColor(tokens, colorType, disabled)}, style]} />
}

export function ListItemSingleLineText(props: Props) {
  return <ListItemMultiLineText numberOfLines={1} {...props} />
}

/** The text of a pressable part of a row. */
export function PressableText({style, ...props}: Props) {
  const tokens = useTokens()
  return <ListItemSingleLineText {...props} style={[{color: tokens.ColorTextbuttonSecondaryText}, style]} />
}

const useStyles = makeStyles(({fontSizes, lineHeights}) => ({text: {fontSize: fontSizes.s, lineHeight: lineHeights.m}}))
