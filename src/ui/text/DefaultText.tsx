import {memo} from 'react'

import {StyledText, type StyledTextProps} from './StyledText'

type Props = Omit<StyledTextProps, 'children'> & {text?: string | null}

/** The kit's text; an empty one takes no room. */
export const DefaultText = memo(function DefaultText({text, ...props}: Props) {
  return text ? <StyledText {...props}>{text}</StyledText> : null
})
