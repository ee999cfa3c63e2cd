import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

import {ICON_SIZE} from '#/core/constants'
import {t} from '#/i18n/translate'
import {SectionCloseIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'

import {CircularIconButton} from './CircularIconButton'

interface Props {
  onPress?: () => void
  'aria-label'?: string
  /** Replaces the default cross icon. */
  icon?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** The round button that closes a sheet. */
export function CloseButton({'aria-label': label = t('errors.alerts.close'), icon, onPress, style}: Props) {
  const tokens = useTokens()
  return (
    <CircularIconButton
      aria-label={label}
      icon={icon ?? <SectionCloseIcon color={tokens.ColorCloseButtonIconColor} style={{transform: [{scale: 0.6}]}} />}
      color={tokens.ColorCloseButtonBackgroundColor}
      onPress={onPress}
      style={[{width: ICON_SIZE, height: ICON_SIZE}, style]}
    />
  )
}
