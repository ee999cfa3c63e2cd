import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

import {onBackButton} from '#/platform/back-button'

/** Asked while the screen has the focus. Where `goBack` answers false, the navigator goes on as usual. */
export function useHardwareBack(goBack: () => boolean) {
  const isFocused = useIsFocused()
  const ask = useEffectEvent(goBack)
  useEffect(() => (isFocused ? onBackButton(() => ask()) : undefined), [isFocused])
}
