import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'
import {makeStyles} from '#/ui/theme/make-styles'

interface Props extends TouchableProps {
  size: 'big' | 'small'
  circled?: boolean
}

export function ControlIconWrapper({size, circled, disabled, ...props}: Props) {
  const styles = useStyles()
  return (
    <Touchable
      {...props}
      disabled={disabled}
      style={[styles.box, styles[size], circled && styles.circle, disabled && styles.disabled]}
    />
  )
}

const useStyles = makeStyles(({tokens}) => {
  const {SizeFullMediaPlayerControlsIconContainerSizeBig: big, SizeFullMediaPlayerControlsIconContainerSizeSmall: small} = tokens
  return {
    box: {alignItems: 'center', justifyContent: 'center', padding: tokens.SizeMediaplayerIconPadding},
    big: {width: big, height: big},
    small: {width: small, height: small},
    circle: {borderRadius: big, backgroundColor: tokens.ColorMediaplayerIconwrapperFill},
    disabled: {opacity: tokens.OpacityDisabled},
  }
})
