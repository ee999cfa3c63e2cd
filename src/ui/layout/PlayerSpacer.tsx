import {View} from 'react-native'
import {useStore} from 'zustand'
import {createStore} from 'zustand/vanilla'

import {useTokens} from '#/ui/theme/theme-context'

/** The bar of what is listened to floats above the lower end of the screen. */
export const playerBar = createStore(() => ({isShown: false}))

export const useIsPlayerShown = () => useStore(playerBar, ({isShown}) => isShown)

interface Props {
  /** What else lies between it and the lower end of the screen, where nobody has kept that free. */
  inset?: number
}

/** Stands at the end of whatever scrolls, or below a page, so that the last row comes out from under the player. */
export function PlayerSpacer({inset = 0}: Props) {
  const {SizeMediaplayerHeight: height, SizeMediaplayerMargin: margin} = useTokens()
  return useIsPlayerShown() && <View style={{height: height + 2 * margin + inset}} />
}
