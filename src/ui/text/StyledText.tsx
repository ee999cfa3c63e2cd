import {Text, type TextProps} from 'react-native'

import {getComponentSettings} from '#/ui/theme/component-settings'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'
import type {Theme} from '#/ui/theme/types'

export type StyledTextProps = TextProps & {
  /** The role of the text, such as "headerTitle". The theme may define a font for it. */
  type?: string
}

function getFont(theme: Theme, type = '') {
  const fontsByType: Record<string, unknown> = getComponentSettings(theme).fonts
  const font = Object.hasOwn(fontsByType, type) && fontsByType[type]
  return typeof font === 'string' ? font : theme.fonts.main
}

/** The base of all text components, with the font and colour of the theme. */
export function StyledText({type, style, ...props}: StyledTextProps) {
  const theme = useTheme()
  const styles = useStyles()
  return <Text {...props} style={[styles.text, {fontFamily: getFont(theme, type)}, style]} />
}

const useStyles = makeStyles(({fontSizes, lineHeights, weights, tokens}) => ({
  text: {fontSize: fontSizes.m, lineHeight: lineHeights.m, fontWeight: weights.normal, color: tokens.ColorTextDefault},
}))
