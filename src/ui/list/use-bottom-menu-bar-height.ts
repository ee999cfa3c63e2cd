import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {useTheme} from '#/ui/theme/theme-context'

/** Height of the bottom menu bar including the safe area. */
export function useBottomMenuBarHeight() {
  const {x: componentSettings} = useTheme()
  const {bottom} = useSafeAreaInsets()
  return componentSettings.bottomMenuBar.height + bottom
}
