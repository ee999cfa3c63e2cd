import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {useComponentSettings} from '#/ui/theme/theme-context'

/** Height of the bottom menu bar including the safe area. */
export function useBottomMenuBarHeight() {
  const componentSettings = useComponentSettings()
  const {bottom} = useSafeAreaInsets()
  return componentSettings.bottomMenuBar.height + bottom
}
