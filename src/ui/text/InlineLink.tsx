import type {ComponentProps} from 'react'
import {Text} from 'react-native'

import {onKey} from '#/ui/buttons/on-key'
import {useTokens} from '#/ui/theme/theme-context'

/**
 * A link within a text. Underlined, so that it can be recognised without its colour. In browsers, the Enter key doesn't call the
 * `onPress` of a `Text`, so a key handler is added.
 */
export function InlineLink({onPress, style, ...props}: ComponentProps<typeof Text> & {onPress: () => void}) {
  const {ColorTextbuttonSecondaryText: color} = useTokens()
  return (
    <Text
      role="link"
      {...props}
      {...onKey('Enter', onPress)}
      onPress={onPress}
      style={[{color, textDecorationLine: 'underline'}, style]}
    />
  )
}
