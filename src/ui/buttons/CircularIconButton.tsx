import type {ReactNode} from 'react'

import {useTokens} from '#/ui/theme/theme-context'

import {Touchable, type TouchableProps} from './Touchable'

type Props = Omit<TouchableProps, 'children'> & {icon: ReactNode; color?: string}

/** A round button with an icon; name it with `aria-label`. */
export function CircularIconButton({icon, color, style, ...props}: Props) {
  const tokens = useTokens()
  const backgroundColor = color || tokens.ColorIconbuttonBackgroundcolor
  const base = {
    minWidth: 24,
    height: 24,
    borderRadius: 100,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor,
  } as const
  return (
    <Touchable hitSlop={10} {...props} style={[base, style]}>
      {icon}
    </Touchable>
  )
}
