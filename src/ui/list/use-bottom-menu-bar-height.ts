import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {useTheme} from '#/ui/theme/theme-context'

/** Height of the bottom menu bar including the safe area. */
export const useBottomMenuBarHeight = () => useTheme().x.bottomMenuBar.height + useSafeAreaInsets().bottom
