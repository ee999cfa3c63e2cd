import type {ReactNode} from 'react'
import type {TextProps} from 'react-native'

import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {Touchable, type TouchableProps} from './Touchable'

type LabelOptions = {usePrimaryColor?: boolean; underline?: boolean}
type Props = Omit<TouchableProps, 'onPress'> & LabelOptions & {onClick?: () => void; children?: ReactNode}

export function TextButton({onClick, usePrimaryColor, underline, children, ...props}: Props) {
  return (
    <Touchable hitSlop={11} {...props} onPress={onClick}>
      <ButtonText usePrimaryColor={usePrimaryColor} underline={underline}>
        {children}
      </ButtonText>
    </Touchable>
  )
}

function ButtonText({usePrimaryColor, underline, style, ...props}: TextProps & LabelOptions) {
  const tokens = useTokens()
  const styles = useStyles()
  const color = usePrimaryColor ? tokens.ColorTextbuttonPrimaryText : tokens.ColorTextbuttonSecondaryText
  const underlineStyle = underline && {textDecorationLine: 'underline' as const, textDecorationColor: color}
  return <StyledText {...props} style={[styles.label, {color}, underlineStyle, style]} />
}

const useStyles = makeStyles(({lineHeights}) => ({label: {lineHeight: lineHeights.l}}))
