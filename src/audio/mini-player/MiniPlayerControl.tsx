import type {ReactNode} from 'react'

import {Touchable} from '#/ui/buttons/Touchable'
import {makeStyles} from '#/ui/theme/make-styles'

interface Props {
  icon: ReactNode
  'aria-label': string
  onPress?: () => void
  circled?: boolean
  disabled?: boolean
}

export function MiniPlayerControl({icon, circled, disabled, ...props}: Props) {
  const styles = useStyles()
  return (
    <Touchable
      {...props}
      disabled={disabled}
      hitSlop={10}
      style={[styles.box, circled && styles.circle, disabled && styles.disabled]}
    >
      {icon}
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  box: {
    width: tokens.SizeMediaplayerIconSize,
    height: tokens.SizeMediaplayerIconSize,
    padding: tokens.SizeMediaplayerIconPadding,
    alignItems: 'center',
    justifyContent: 'center',
  },
  circle: {borderRadius: 2 * tokens.SizeMediaplayerIconSize, backgroundColor: tokens.ColorMediaplayerIconwrapperFill},
  disabled: {opacity: tokens.OpacityDisabled},
}))
