import type {ComponentProps} from 'react'
import {Text} from 'react-native'

import {onKey} from '#/ui/buttons/on-key'
import {useTokens} from '#/ui/theme/theme-context'

/** Something to press in the midst of a text, told apart by more than its colour. In a browser a text is no button. */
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
