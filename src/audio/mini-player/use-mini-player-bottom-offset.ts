import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {useBottomMenuBarHeight} from '#/ui/list/use-bottom-menu-bar-height'

import {useBottomBars} from './use-bottom-bars'

/** How far above the lower end of the screen the mini player stands. */
export function useMiniPlayerBottomOffset() {
  const {isTabBarVisible, isActionBarVisible} = useBottomBars()
  const barHeight = useBottomMenuBarHeight()
  const {bottom} = useSafeAreaInsets()
  return isTabBarVisible || isActionBarVisible ? barHeight : bottom
}
