import type {ComponentProps} from 'react'
import {Text} from 'react-native'

import {onKey} from '#/ui/buttons/on-key'
import {useTokens} from '#/ui/theme/theme-context'

/**
 * A link within a text. Underlined, so that it can be recognised without its colour. In browsers it needs a key handler, because
 * a text isn't a button.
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
