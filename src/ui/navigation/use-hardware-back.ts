import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

import {onBackButton} from '#/platform/back-button'

/**
 * Calls `goBack` for the hardware back button while the screen has the focus. If it returns false, the navigator handles the
 * button.
 */
export function useHardwareBack(goBack: () => boolean) {
  const isFocused = useIsFocused()
  const handleBack = useEffectEvent(goBack)
  useEffect(() => (isFocused ? onBackButton(() => handleBack()) : undefined), [isFocused])
}
