import {memo} from 'react'

import {StyledButton, StyledButtonText, type ButtonLabelProps, type StyledButtonProps} from './StyledButton'

type Props = Omit<StyledButtonProps, 'children'> & ButtonLabelProps & {children: string}

/** A filled button with a text label. */
export const Button = memo(function Button({children, color, fontSize, fontWeight, fontFamily, letterSpacing, ...button}: Props) {
  const label = {color, fontSize, fontWeight, fontFamily, letterSpacing}
  return (
    <StyledButton {...button}>
      <StyledButtonText {...label}>{children}</StyledButtonText>
    </StyledButton>
  )
})
