import {memo} from 'react'
import type {ViewProps} from 'react-native'

import {Button} from '#/ui/buttons/Button'
import {useTheme} from '#/ui/theme/theme-context'

import type {RowLook} from './list-item-wrap-style'
import {ListItemViewWrap} from './list-item-wraps'

type Props = ViewProps & RowLook & {title: string; onPress?: () => void}

export const ListButton = memo(function ListButton({title, onPress, style, ...props}: Props) {
  const {tokens, margins} = useTheme()
  return (
    <ListItemViewWrap {...props} style={[{padding: margins.m}, style]}>
      <Button
        onPress={onPress}
        color={tokens.ColorButtonSecondaryText}
        backgroundColor={tokens.ColorButtonSecondaryBackgroundcolor}
      >
        {title}
      </Button>
    </ListItemViewWrap>
  )
})
