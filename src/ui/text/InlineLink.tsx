import type {ComponentProps} from 'react'
import {Platform, Text} from 'react-native'

import {useTokens} from '#/ui/theme/theme-context'

/** In a browser a text is no button. */
const enterKey = (press: () => void) =>
  Platform.select({web: {onKeyDown: ({key}: KeyboardEvent) => void (key === 'Enter' && press())}})

/** Something to press in the midst of a text. */
export function InlineLink({onPress, style, ...props}: ComponentProps<typeof Text> & {onPress: () => void}) {
  const {ColorTextbuttonSecondaryText: color} = useTokens()
  return <Text role="link" {...props} {...enterKey(onPress)} onPress={onPress} style={[{color}, style]} />
}
