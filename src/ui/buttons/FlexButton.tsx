import {StyledButton, type StyledButtonProps} from './StyledButton'

/** A button that takes an equal share of a row. Its label is a `StyledButtonText`. */
export function FlexButton({style, ...props}: StyledButtonProps) {
  return <StyledButton {...props} style={[{flex: 1, marginHorizontal: 5}, style]} />
}
