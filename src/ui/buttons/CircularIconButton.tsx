import type {ReactNode} from 'react'

import {highContrastBorder} from '#/ui/theme/high-contrast-border'
import {useTokens} from '#/ui/theme/theme-context'

import {Touchable, type TouchableProps} from './Touchable'

/** In browsers, the hit area is positioned from the inside of the border, so the border width is added. */
const HIT_SLOP = 10 + highContrastBorder.borderWidth

type Props = Omit<TouchableProps, 'children'> & {icon: ReactNode; color?: string}

/** A round icon button. Needs an `aria-label`. */
export function CircularIconButton({icon, color, style, ...props}: Props) {
  const tokens = useTokens()
  const backgroundColor = color || tokens.ColorIconbuttonBackgroundcolor
  const baseStyle = {
    ...highContrastBorder,
    minWidth: 24,
    height: 24,
    borderRadius: 100,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor,
  } as const
  return (
    <Touchable hitSlop={HIT_SLOP} {...props} style={[baseStyle, style]}>
      {icon}
    </Touchable>
  )
}
