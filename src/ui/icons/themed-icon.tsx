import type {StyleProp, ViewProps, ViewStyle} from 'react-native'

import type {IconParams} from '#/icons/icon-function'
import {icons} from '#/icons/icon-set'
import {appendOpacityHexCodeToColor} from '#/ui/theme/alpha'
import {useTokens} from '#/ui/theme/theme-context'
import type {DesignTokens} from '#/ui/theme/types'

import {SvgMarkup} from './SvgMarkup'

export type ColorToken = {[Name in keyof DesignTokens]: DesignTokens[Name] extends string ? Name : never}[keyof DesignTokens]

export interface IconProps extends Omit<ViewProps, 'children'>, Pick<IconParams, 'size' | 'accentColor'> {
  /** Instead of the colour of the theme. */
  color?: string
  disabled?: boolean
  /** Seconds of a jump; the set only has drawings for 15, which stand for all. */
  interval?: number
}

interface Options {
  /** The caller can't choose the colour. */
  keepsColor?: boolean
  /** The colour carries an alpha, which is lower while `disabled`. */
  fades?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * A component that draws an icon of the set in a colour of the theme, or in the icon's own colours when no token is named.
 * Of several names, the first that the set has is drawn.
 */
export function themedIcon(names: string | string[], token?: ColorToken, {keepsColor, fades, style: ownStyle}: Options = {}) {
  const candidates = [names].flat()

  return function ThemedIcon({color, disabled, size, accentColor, interval: _, style, ...props}: IconProps) {
    const tokens = useTokens()
    const draw = candidates.map(name => icons[name]).find(Boolean)
    if (!draw) return null

    const plain = (!keepsColor && color) || (token ? tokens[token] : '')
    const opacity = disabled ? tokens.OpacityDisabled : tokens.OpacityVisible
    const finalColor = fades ? appendOpacityHexCodeToColor(plain, opacity) : plain
    return <SvgMarkup {...props} markup={draw({color: finalColor, size, accentColor})} style={[ownStyle, style]} />
  }
}
