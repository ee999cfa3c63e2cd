import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {useBottomMenuBarHeight} from '#/ui/list/use-bottom-menu-bar-height'

import {useBottomBars} from './use-bottom-bars'

/** The distance between the mini player and the bottom of the screen. */
export function useMiniPlayerBottomOffset() {
  const {isTabBarVisible, isActionBarVisible} = useBottomBars()
  const barHeight = useBottomMenuBarHeight()
  const {bottom} = useSafeAreaInsets()
  return isTabBarVisible || isActionBarVisible ? barHeight : bottom
}
