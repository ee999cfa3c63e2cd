import {View} from 'react-native'
import {useStore} from 'zustand'
import {createStore} from 'zustand/vanilla'

import {useTokens} from '#/ui/theme/theme-context'

/** Whether the audio player bar is displayed. The bar floats above the bottom of the screen. */
export const playerBar = createStore(() => ({isShown: false}))

export const useIsPlayerShown = () => useStore(playerBar, ({isShown}) => isShown)

interface Props {
  /** Additional height, for example the bottom safe area if no parent has applied it. */
  inset?: number
}

/** Place this at the end of scrolling content, or below a page, so that the audio player doesn't cover the last row. */
export function PlayerSpacer({inset = 0}: Props) {
  const {SizeMediaplayerHeight: height, SizeMediaplayerMargin: margin} = useTokens()
  return useIsPlayerShown() && <View style={{height: height + 2 * margin + inset}} />
}
