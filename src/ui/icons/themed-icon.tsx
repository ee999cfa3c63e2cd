import type {StyleProp, ViewProps, ViewStyle} from 'react-native'

import type {IconParams} from '#/icons/icon-function'
import {icons} from '#/icons/icon-set'
import {appendOpacityHexCodeToColor} from '#/ui/theme/alpha'
import {useTokens} from '#/ui/theme/theme-context'
import type {DesignTokens} from '#/ui/theme/types'

import {SvgMarkup} from './SvgMarkup'

export type ColorToken = {[Name in keyof DesignTokens]: DesignTokens[Name] extends string ? Name : never}[keyof DesignTokens]

export interface IconProps extends Omit<ViewProps, 'children'>, Pick<IconParams, 'size' | 'accentColor'> {
  /** Replaces the colour of the theme. */
  color?: string
  disabled?: boolean
  /** Seconds to skip, for the icons of an audio player. */
  interval?: number
}

interface Options {
  /** Ignores the `color` prop. */
  ignoresColorProp?: boolean
  /** Adds an opacity to the colour. The opacity is lower while the icon is `disabled`. */
  fades?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Creates a component that draws an icon in a colour of the theme, or in the icon's own colours if `token` is missing. If there
 * are several names, the first one in the icon set is used.
 */
export function themedIcon(
  names: string | string[],
  token?: ColorToken,
  {ignoresColorProp, fades, style: ownStyle}: Options = {},
) {
  const possibleNames = [names].flat()

  // `interval` is ignored, because the icon set only has icons for 15 seconds.
  return function ThemedIcon({color, disabled, size, accentColor, interval: _, style, ...props}: IconProps) {
    const tokens = useTokens()
    const getMarkup = possibleNames.map(name => icons[name]).find(Boolean)
    if (!getMarkup) return null

    const opaqueColor = (!ignoresColorProp && color) || (token ? tokens[token] : '')
    const opacity = disabled ? tokens.OpacityDisabled : tokens.OpacityVisible
    const finalColor = fades ? appendOpacityHexCodeToColor(opaqueColor, opacity) : opaqueColor
    return <SvgMarkup {...props} markup={getMarkup({color: finalColor, size, accentColor})} style={[ownStyle, style]} />
  }
}
