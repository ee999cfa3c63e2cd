import {memo} from 'react'

import {StyledText, type StyledTextProps} from './StyledText'

type Props = Omit<StyledTextProps, 'children'> & {text?: string | null}

/** The default text component. Renders nothing if the text is empty. */
export const DefaultText = memo(function DefaultText({text, ...props}: Props) {
  return text ? <StyledText {...props}>{text}</StyledText> : null
})
