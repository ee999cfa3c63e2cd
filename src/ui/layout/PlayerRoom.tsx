import {View} from 'react-native'
import {useStore} from 'zustand'
import {createStore} from 'zustand/vanilla'

import {useTokens} from '#/ui/theme/theme-context'

/** The bar of what is listened to floats above the lower end of the screen. */
export const playerBar = createStore(() => ({isShown: false}))

/** Stands at the end of whatever scrolls, so that the last row comes out from under the player. */
export function PlayerRoom() {
  const {SizeMediaplayerHeight: height, SizeMediaplayerMargin: margin} = useTokens()
  return useStore(playerBar, ({isShown}) => isShown) && <View style={{height: height + 2 * margin}} />
}
